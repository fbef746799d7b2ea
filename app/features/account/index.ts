export { prepareOneClickLogin } from "./oneClick/prepareOneClickLogin.ts";
export { TipPayments } from "./tip/TipPayments.ts";
