/*
 * Turns the outcome of the platform login into the events of a start step. The listeners on the
 * shared bridge last for one login: either outcome removes both, then the result is dispatched,
 * followed by `EXECUTED`.
 */
#include "net/Authroizer.h"

#include "data/GameAPIErrorEvent.h"
#include "data/GameAPIEvent.h"
#include "net/QarvelConnecter.h"

Authroizer& Authroizer::getInstance() {
    static Authroizer authroizer;
    return authroizer;
}

void Authroizer::qarvelLogin() {
    QarvelConnecter& bridge = QarvelConnecter::initialize();
    // Added before `loginCheck`, so that an outcome reported within that call is heard too.
    bridge.addEventListener(QarvelConnecter::LOGIN_COMPLETE, *this, &Authroizer::succeeded);
    bridge.addEventListener(QarvelConnecter::LOGIN_CANCEL, *this, &Authroizer::failed);
    bridge.loginCheck();
}

void Authroizer::logout() {
    QarvelConnecter::initialize().logout();
}

void Authroizer::succeeded() {
    // Comes before the events: if a listener began a new login, removing afterwards would take
    // away the listeners of that login.
    stopListening();
    dispatchEvent(GameAPIEvent(GameAPIEvent::COMPLETE));
    dispatchEvent(GameAPIEvent(GameAPIEvent::EXECUTED));
}

void Authroizer::failed() {
    stopListening();
    dispatchEvent(GameAPIErrorEvent(GameError::LOGIN_FAILED));
    dispatchEvent(GameAPIEvent(GameAPIEvent::EXECUTED));
}

void Authroizer::stopListening() {
    QarvelConnecter& bridge = QarvelConnecter::initialize();
    bridge.removeEventListener(QarvelConnecter::LOGIN_COMPLETE, *this, &Authroizer::succeeded);
    bridge.removeEventListener(QarvelConnecter::LOGIN_CANCEL, *this, &Authroizer::failed);
}
