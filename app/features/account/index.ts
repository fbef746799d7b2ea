/** What the notification of a message opens. Its code comes when it is needed. */
export const openMessageById = async (id: string) => (await import("./messages/openMessage.ts")).openMessageById(id);
export const openPush = async (raw: unknown) => (await import("./messages/openMessage.ts")).openPush(raw);
export { prepareOneClickLogin } from "./oneClick/prepareOneClickLogin.ts";
export { TipPayments } from "./tip/TipPayments.ts";
