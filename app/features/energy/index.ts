export { LoginInvitation } from "./LoginInvitation.tsx";
export { NoRecord } from "./NoRecord.tsx";
export { ScoreBar } from "./ScoreBar.tsx";
export { Tags } from "./Tags.tsx";
