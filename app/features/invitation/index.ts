export { showInvitation } from "./showInvitation.tsx";
