// Starts the app without its server, and shows what the server has to tell while the app is closed.

/** The files of one build: its name comes with the address. */
const build = location.search;
/** What has not come after this time is taken from what is kept, in milliseconds. */
const PATIENCE = 5000;

/** Whoever asks, an address has one content. */
const kept = (request) => caches.match(request, { cacheName: build, ignoreVary: true });
/** The last build has fetched what this one has not yet: most of it is the same, and the phone may be offline. */
const keptBefore = (request) => caches.match(request, { ignoreVary: true });

const add = async (request, answer) => (await caches.open(build)).put(request, answer);

/** Hands an answer on at once, and keeps it beside that. */
function keep(event, answer) {
  if (answer.status === 200) event.waitUntil(add(event.request, answer.clone()));
  return answer;
}

async function install() {
  const cache = await caches.open(build);
  const files = new Set();
  for (const path of ["/", "/exit.html"]) {
    const page = await fetch(path, { headers: { Accept: "text/html" } });
    if (!page.ok) throw new Error(`${path}: ${page.status}`);
    for (const [file] of (await page.clone().text()).matchAll(/\/hashed\/[^"]+/g)) files.add(file);
    await cache.put(path, page);
  }
  await cache.addAll([...files]);
  // Until the next build comes, this one goes on with the files of the one that is at work now.
  const atWork = registration.active && new URL(registration.active.scriptURL).search;
  for (const name of await caches.keys()) if (name !== build && name !== atWork) await caches.delete(name);
}

async function activate() {
  // The browser asks for a page while the worker still starts.
  await registration.navigationPreload?.enable();
  await clients.claim();
}

/** What the server answers in time; nothing where there is none, or only the proxy before it. */
async function inTime(asked) {
  const late = new Promise((resolve) => setTimeout(resolve, PATIENCE));
  const answer = await Promise.race([asked, late]).catch(() => {});
  return answer?.status <= 500 ? answer : undefined;
}

/** The newest page, else the kept one. */
async function page({ request, preloadResponse }) {
  const asked = Promise.resolve(preloadResponse).then((answer) => answer ?? fetch(request));
  return (await inTime(asked)) ?? (await kept(request)) ?? (await kept("/")) ?? asked;
}

/** What has a name of its own for each content never changes. */
const file = async (event) =>
  (await kept(event.request)) ?? keep(event, (await keptBefore(event.request)) ?? (await fetch(event.request)));

const asset = async (event) => {
  const asked = fetch(event.request);
  const answer = await inTime(asked);
  return answer ? keep(event, answer) : ((await kept(event.request)) ?? (await keptBefore(event.request)) ?? asked);
};

/** Fetches what a page may need when there is no network, one file after the other; the next start goes on. */
async function fetchAhead(addresses) {
  for (const address of addresses) {
    if (await kept(address)) continue;
    const answer = await fetch(address);
    if (answer.ok) await add(address, answer);
  }
}

/** What a page sends while it closes would nearly always end with it. This worker stays until it has arrived. */
function deliver(event) {
  const answer = fetch(event.request);
  event.waitUntil(answer);
  return answer;
}

/** Answers to the app's questions are never kept. */
function answerTo(event) {
  const { request } = event;
  const { origin, pathname } = new URL(request.url);
  if (origin !== location.origin) return undefined;
  if (request.method !== "GET") return request.keepalive ? deliver(event) : undefined;
  if (request.destination === "document") return page(event);
  if (pathname.startsWith("/hashed/")) return file(event);
  if (pathname.startsWith("/assets/")) return asset(event);
  return undefined;
}

addEventListener("install", (event) => event.waitUntil(install()));
addEventListener("activate", (event) => event.waitUntil(activate()));
addEventListener("message", (event) => event.waitUntil(fetchAhead(event.data)));
addEventListener("fetch", (event) => {
  const answer = answerTo(event);
  if (answer) event.respondWith(answer);
});

/** A push is the JSON of a message, or plain text. */
function read(text) {
  try {
    return Object(JSON.parse(text));
  } catch {
    return { content: text };
  }
}

addEventListener("push", (event) => {
  const { title, content, messageId } = read(event.data?.text() ?? "");
  const link = messageId ? `/?host=message&id=${encodeURIComponent(messageId)}` : "/";
  event.waitUntil(
    registration.showNotification(title || content || "Tesmir", {
      body: content || title,
      data: link,
      icon: "/icon-192.png",
    }),
  );
});

/** An agreement or a report may stand in a window of its own, and would swallow the link. */
const isApp = ({ url, frameType }) =>
  frameType === "top-level" && !/^\/(exit\.html|userAgreement|agreementImitate|report\/)/.test(new URL(url).pathname);

/** Shows what a link asks for: in the window that is open, or in a new one. */
async function show(link) {
  const open = (await clients.matchAll({ type: "window" })).find(isApp);
  if (!open) return clients.openWindow(link);
  open.postMessage(link);
  return open.focus();
}

addEventListener("notificationclick", (event) => {
  event.notification.close();
  event.waitUntil(show(event.notification.data));
});
