#pragma once

#include <any>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "platform/flow/CommandItem.h"
#include "platform/flow/EventDispatcher.h"
#include "platform/motion/Tween.h"
#include "ui/OnResult.h"
#include "ui/WindowId.h"
#include "ui/WindowType.h"

class BaseWindow;
class Image;
class IRootView;
class Sprite;
class Stopwatch;
struct IContext;
struct CheckPointContext;
struct DailyScratchPlayContext;
struct ItemContext;
struct LevelContext;
struct LevelResultContext;
struct RankingContext;
struct ReviewContext;
struct SkinManifestContext;
struct UnlockProgressContext;
struct WeeklyStageRegisterdContext;
struct WeeklyStageResultContext;

struct SpecialStageSelectOptions {
    int clearAnimationLevelID = -1, openAnimationLevelID = -1;
    bool noNavigationButtons = false;
    OnResult onAnimationEnd = {};
};

// The one stack of windows above the scenes, and the one place that opens them. Each operation `show…Window` is defined
// in the folder of its window. An operation for a window that is in front already answers its opener with "closed".
class WindowManager : public EventDispatcher {
public:
    static inline const EventType OPEN{"open"};         // the first window opens
    static inline const EventType CLOSE{"close"};       // the last one has closed
    static inline const EventType MAP_FREE{"mapFree"};  // it may be

    struct Layers {
        Sprite &menu, &modal;          // each with a backdrop of its own
        Sprite &effect, &addedEffect;  // above all windows
    };
    explicit WindowManager(Layers layers);
    ~WindowManager() override;

    int windowCount() const;
    BaseWindow* topWindow() const;  // null without one
    Sprite& effectContainer() const { return _layers.effect; }
    Sprite& addedEffectContainer() const { return _layers.addedEffect; }

    std::string _currentWindowId;  // in front; empty without one
    std::string _nextWindowId;     // handed over last
    bool wait = false;             // the next close leaves the window below behind, since another one follows at once

    // Calls it as soon as no window is open and nothing moves that must not be disturbed. What comes by itself waits for
    // that, since it would take the place of the window that the player is using.
    void whenAllClosed(Owner& owner, std::function<void()> function);
    CommandPtr untilAllClosed();  // the same as a step of a list

    // The same for what belongs on the map: not during a play either, nor before its end has been told.
    void whenMapIsFree(Owner& owner, std::function<void()> function);
    CommandPtr untilMapIsFree();
    void setMapFree(bool isFree);  // false from each change of scene until the player has the map
    bool isPlaying() const { return !_isMapFree; }

    // For an answer that holds nobody up: at once over any window, but never over a play that has begun meanwhile.
    void whenNotPlaying(Owner& owner, std::function<void()> function);

    // The back key closes the window in front. False while a window moves, and for those that ask for a decision.
    bool requireClosingCurrentWindow();

    // Play, results and items. The game start window hands back its items: a std::vector<ItemContext>.
    void showGameStartWindow(std::shared_ptr<LevelContext> level, OnResult onResult = {});
    void showTryItemWindow(const ItemContext& item, OnResult onResult = {});
    void showGameClearedWindow(std::shared_ptr<LevelResultContext> result, OnResult onResult = {});
    void showGameFailedWindow(std::shared_ptr<LevelResultContext> result, OnResult onResult = {});
    void showGameAllClearedWindow(OnResult onResult = {});
    void showGameContinueWindow(std::string_view gameType, int score = 0, int numSquare = 0, OnResult onResult = {});
    void showGameSettingWindow(bool isGiveUp, OnResult onResult = {});
    void showPurchaseItemWindow(int itemId, OnResult onResult = {});
    void showReleaseItemWindow(OnResult onResult = {});
    void showLimitedItemWindow(OnResult onResult = {});
    void showClearExtraStageWindow(int giftCount, OnResult onResult = {});
    void showShareWindow(std::shared_ptr<IContext> result, OnResult onResult = {}, double weeklyTotalScore = 0);
    struct ShareTexts {
        std::string line, twitter, facebookName, facebook;
    };
    void showGeneralShareWindow(const ShareTexts& texts = {}, OnResult onResult = {});

    // Checkpoints. The unlock window hands back "P" (a std::string) once a coin has opened the checkpoint.
    void showUnlockWindow(std::shared_ptr<CheckPointContext> checkPoint,
                          std::shared_ptr<UnlockProgressContext> progress, OnResult onResult = {});
    void showUnlockRequestWindow(std::shared_ptr<CheckPointContext> checkPoint,
                                 std::shared_ptr<UnlockProgressContext> progress, OnResult onResult = {});
    void showUnlockRequestSentWindow(OnResult onResult = {});
    void showUnlockStarWindow(int checkPointId, OnResult onResult = {});
    void showUnlockSuccessWindow(int checkPointId, std::string_view openType, OnResult onResult = {});

    // Navigation, status, skins and splashes.
    void showShopWindow(OnResult onResult = {});
    void showModalShopWindow(OnResult onResult = {});
    void showMapWindow(const std::vector<int>& opendAreaIDList = {}, OnResult onResult = {});
    void showStatusWindow(OnResult onResult = {});
    void showSkinWindow(std::vector<std::shared_ptr<SkinManifestContext>> skins = {}, bool isFailed = false,
                        OnResult onResult = {});
    void showSettingWindow(OnResult onResult = {});
    void showOthersWindow(OnResult onResult = {});
    void showHelpWindow(OnResult onResult = {});
    void showHowtoWindow(OnResult onResult = {});
    void showExSplashWindow(OnResult onResult = {});
    void showExClearSplashWindow(OnResult onResult = {});
    void showOpenAreaSkinWindow(std::string_view skinID, OnResult onResult = {});
    void showStarLevelUpWindow(int starLevel, OnResult onResult = {});
    void showDailyScratchStartWindow(bool available, std::string_view listUrl, OnResult onResult = {});
    void showDailyScratchListWindow(std::string_view url, OnResult onResult = {}, bool fromDailyScratch = true);
    void showDailyScratchMainWindow(std::shared_ptr<DailyScratchPlayContext> playResult, OnResult onResult = {},
                                    Stopwatch* stopwatch = nullptr);

    // Lives, friends, messages, accounts and pages. The reconnect window hands back an int: 1 Facebook, 2 Twitter, 0
    // none.
    void showLifeWindow(bool exchange = true, std::string_view windowType = WindowType::MENU, OnResult onResult = {});
    void showLifeCoinWindow(OnResult onResult = {});
    void showLifeRequestWindow(OnResult onResult = {});
    void showLifeRequestSentWindow(OnResult onResult = {});
    void showLifeInviteWindow(OnResult onResult = {});
    void showLifeInviteSelectWindow(OnResult onResult = {});
    void showLifeInviteSentWindow(std::string_view message, OnResult onResult = {});
    void showSendCoinWindow(std::shared_ptr<RankingContext> ranking, bool sendCoinAtSubmitted, OnResult onResult = {});
    void showSendCoinSentWindow(OnResult onResult = {});
    void showMessageWindow(OnResult onResult = {});
    void showMessageReceivedWindow(std::string_view messageBody, OnResult onResult = {});
    void showMessageReceivedExchangeWindow(std::string_view messageBody, OnResult onResult = {});
    void showMessageReceivedRequestWindow(std::string_view messageBody, OnResult onResult = {});
    void showErrorDialog(std::string_view description, OnResult onResult = {});
    void showMessageReceivedAndReplyWindow(std::string_view messageBody, OnResult onResult = {});
    void showMessageReplySentWindow(OnResult onResult = {});
    void showMessageReplyUnlockSentWindow(OnResult onResult = {});
    void showMessageReplyLifeSentWindow(OnResult onResult = {});
    void showApplicationRaterWindow(std::shared_ptr<ReviewContext> review, OnResult onResult = {});
    void showNewsWindow(std::string_view url, OnResult onResult = {});
    void showCampaignWindow(std::string_view url, OnResult onResult = {});
    void showCommunityWindow();  // what friends can do for each other
    void showMajorVersionUpdateWindow(std::string_view url, OnResult onResult = {});
    void showFacebookConnectWindow(RouteId route, OnResult onResult = {}, bool showBackground = true);
    void showSNSConnectWindow(RouteId route, OnResult onResult = {}, bool showBackground = true);
    void showSNSConnectCancelConfirmWindow(std::string_view messageBody, OnResult onResult = {});
    void showSNSReconnectConfirmWindow(std::string_view messageBody, OnResult onResult = {});

    // The weekly stage.
    void showWeeklyOpenWindow(OnResult onResult = {});
    void showWeeklyIntroWindow(OnResult onResult = {});
    void showWeeklyManualWindow(OnResult onResult = {});
    void showWeeklyRankingWindow(OnResult onResult = {});
    void showWeeklyLastRankingWindow(OnResult onResult = {});
    void showWeeklyLastRankingResultWindow(bool isNationalRankingResult = false, OnResult onResult = {});
    void showWeeklyGameStartWindow(OnResult onResult = {});
    void showWeeklyGameClearWindow(std::shared_ptr<WeeklyStageResultContext> result,
                                   std::shared_ptr<WeeklyStageRegisterdContext> registered, double scoreRatio,
                                   OnResult onResult = {});
    void showWeeklyGameFailedrWindow(OnResult onResult = {});
    void showWeeklyBestScoreWindow(std::shared_ptr<WeeklyStageResultContext> result, OnResult onResult = {});
    void showWeeklyFriendOvertakeWindow(std::shared_ptr<WeeklyStageRegisterdContext> registered,
                                        std::string_view stageMode, OnResult onResult = {});
    void showWeeklySettingForFirstPlayWindow(OnResult onResult = {});
    void showWeeklyPresentWindow(OnResult onResult = {});
    void showWeeklyOffWindow(OnResult onResult = {});

    // Special stages.
    void showSpecialStageWindow(OnResult onResult = {});
    void showSpecialStageAboutWindow(std::string_view eventID, OnResult onResult = {});
    void showSpecialStageOpeningSplashWindow(std::string_view eventID, OnResult onResult = {});
    void showSpecialStageCourseWindow(std::string_view eventID, OnResult onResult = {});
    void showSpecialStageSelectWindow(std::string_view eventID, int courseID,
                                      const SpecialStageSelectOptions& options = {}, OnResult onResult = {});
    void showSpecialStageSelectWindowNavigationButtons();
    void showSpecialStageGameStartWindow(std::string_view eventID, int courseID, int levelID, OnResult onResult = {});
    void showSpecialStageGameClearedWindow(std::shared_ptr<LevelResultContext> result, OnResult onResult = {});
    void showSpecialStageGameFailedWindow(std::shared_ptr<LevelResultContext> result, OnResult onResult = {});
    void showOpenSpecialStageSkinWindow(bool isSecret, std::string_view skinID, std::shared_ptr<IContext> playResult,
                                        OnResult onResult = {});

    // For the operations above. `push` puts a window on top, `exchange` closes all others first.
    struct Options {
        bool useTransition = true;
        bool dispatch = true;  // of OPEN and CLOSE
        bool showBackground = true;
    };
    // True when such a window is in front or about to be; its opener has then been told that it is closed.
    bool answerIfOpen(std::string_view windowId, const OnResult& onResult) const;
    template <class Window, class... Arguments>
    void push(OnResult onResult, Arguments&&... arguments) {
        _pushWindow(make<Window>(*this, std::forward<Arguments>(arguments)...), std::move(onResult));
    }
    template <class Window, class... Arguments>
    void exchange(OnResult onResult, Arguments&&... arguments) {
        _exchangeWindow(make<Window>(*this, std::forward<Arguments>(arguments)...), std::move(onResult));
    }
    void _pushWindow(Owned<BaseWindow> window, OnResult onResult);
    void _pushWindow(Owned<BaseWindow> window, OnResult onResult, Options options);
    void _exchangeWindow(Owned<BaseWindow> window, OnResult onResult);
    void _exchangeWindow(Owned<BaseWindow> window, OnResult onResult, Options options);
    void _popWindow(bool isSubmitted, std::any result = {});                       // the one on top
    void closeWindow(BaseWindow& window, bool isSubmitted, std::any result = {});  // wherever it stands

private:
    using Held = std::shared_ptr<Owned<BaseWindow>>;  // on its way, in the steps of a command list

    // Black behind the windows of one layer.
    struct Backdrop {
        Owned<Image> image;
        TweenPtr fade;
        bool isShown = false;
        void show(bool willShow, bool useTransition);
    };

    CommandPtr display(const CommandItems& steps);
    CommandPtr buildPush(Owned<BaseWindow> window, OnResult onResult, Options options);
    void enter(const Held& held, const OnResult& onResult, Options options);
    void leave(const Held& held, bool isSubmitted, const std::any& result);
    void settle();  // brings the top window to the front after another has gone
    bool isAnyOnItsWay() const;
    bool hasModal() const;
    void updateBackground(bool useTransition);

    Layers _layers;
    std::vector<Owned<BaseWindow>> _windows;  // bottom first
    std::vector<std::string> _coming;         // by an exchange, once the others have gone
    std::vector<Ref<BaseWindow>> _leaving;    // no longer among them, but still seen
    bool _isWindowAnimating = false, _isMapFree = true;
    Backdrop _menuBackground, _modalBackground;
};
