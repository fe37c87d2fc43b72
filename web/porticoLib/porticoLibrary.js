// Stands in for the library of a games portal, which replaces this file by its own. It lets the game start at once, and
// tells it when the page is hidden and shown.
(() => {
  const nothing = () => {};
  const base = {
    locale: navigator.language.slice(0, 2),
    hubbar: { create: nothing, hide: nothing, unhide: nothing },
    isOrientationLockActive: () => false,
    getOrientation: () => (innerHeight > innerWidth ? "portrait" : "landscape"),
    getSetting: () => "landscape",
    hideOrientationLock: nothing,
    trackEvent: nothing,
    trackScreen: nothing,
  };
  const info = {
    ios: /iPhone|iPad|iPod/.test(navigator.userAgent),
    mobile: matchMedia("(hover: none) and (pointer: coarse)").matches,
    browser: { name: /^((?!chrome|android).)*safari/i.test(navigator.userAgent) ? "Safari" : "Other" },
    // Set by portals that count a level as one visit, however often it is started.
    countsLevelsOnce: false,
  };
  window.initLibrary = (ready) => ready();
  window.getBaseObject = () => base;
  window.getGameObject = () => ({});
  window.getInfoObject = () => info;
  window.stageElements = (ready) => ready();
  window.goGame = ({ init, dochidden, docvisible }) => {
    document.addEventListener("visibilitychange", () => (document.hidden ? dochidden() : docvisible()));
    init();
  };
})();
