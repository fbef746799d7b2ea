export { notesTab, ziweiNotesTab } from "./notesTab.tsx";
