export { prepareOneClickLogin } from "./oneClick/prepareOneClickLogin.ts";
