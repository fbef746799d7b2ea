// Lets a page of this site talk with the app that shows it in a frame. Anywhere else it does nothing.
if (window.parent !== window) {
  // Only our own app may put these pages into a frame, so the message needs no address.
  const post = (text) => window.parent.postMessage(text, "*");
  const ask = (message) => post(JSON.stringify(message));

  window.AppChannel = { postMessage: (text) => post(String(text)) };
  window.uni = { ...window.uni, postMessage: (message) => ask({ action: "uni", data: message?.data ?? {} }) };
  window.onAppBackPressed ??= null;
  window.onPageNavigated ??= null;
  window.appGoBack = () => ask({ action: "goBack" });
  window.appCancelBack = () => ask({ action: "cancelBack" });

  window._appPromiseCallbacks ??= {};
  window._generateCallbackId = () => `cb_${Date.now()}_${Math.random().toString(36).slice(2, 11)}`;
  window.appNavigateTo = ({ route, params = {} } = {}) =>
    new Promise((resolve, reject) => {
      if (!route) return reject(new Error("appNavigateTo 必须提供 route 参数"));
      const callbackId = window._generateCallbackId();
      window._appPromiseCallbacks[callbackId] = { resolve, reject };
      ask({ action: "navigateTo", route, params, callbackId });
    });
  window.appSelectArchive = ({ archiveId = "", compositeStorage = "h5" } = {}) =>
    window.appNavigateTo({ route: "/archive/select", params: { archiveId, compositeStorage } });

  /** What the app says, by its type. */
  const hears = {
    back() {
      if (typeof window.onAppBackPressed !== "function") return window.appGoBack();
      try {
        window.onAppBackPressed();
      } catch (error) {
        console.error("触发 H5 返回回调失败:", error);
        window.appGoBack();
      }
    },
    settle({ callbackId, success, value }) {
      const waiting = window._appPromiseCallbacks[callbackId];
      delete window._appPromiseCallbacks[callbackId];
      waiting?.[success ? "resolve" : "reject"](value);
    },
    navigated({ result }) {
      window.onPageNavigated?.(result);
    },
    /** This page is a report. */
    report({ info }) {
      window.appShareReport = () => ask({ action: "shareReport" });
      window.appSwitchArchive = () => ask({ action: "uni", data: { type: "switchArchive" } });
      window.appOpenInAppUrl = (url = "") => ask({ action: "openInApp", url: String(url) });
      window.appReportBridgeInfo = info;
      window.dispatchEvent(new CustomEvent("appReportBridgeReady", { detail: info }));
    },
    /** Somebody wants to read of another person, whose word this is. */
    archive({ archiveId }) {
      if (typeof window.appSwitchAnnualArchive === "function") return window.appSwitchAnnualArchive(archiveId);
      const address = new URL(window.location.href);
      address.searchParams.set("archiveId", archiveId);
      address.searchParams.delete("orderNo");
      window.location.replace(address);
    },
  };
  window.addEventListener("message", ({ source, data }) => {
    if (source === window.parent && Object.hasOwn(hears, data?.type)) hears[data.type](data);
  });

  document.addEventListener("click", (event) => {
    const message = event.target.closest("[data-app]")?.dataset.app;
    if (message) return post(message);
    // The frame holds this page alone: where a link leads, the app decides.
    const link = event.target.closest("a[href]");
    if (!link || link.getAttribute("href").startsWith("#")) return;
    event.preventDefault();
    ask({ action: "openInApp", url: link.href, title: link.textContent.trim() });
  });

  ask({ action: "ready" });
}
