import { configure } from "mobx";

// Controllers and page states change their own fields wherever they run, also after waiting for an answer.
configure({ enforceActions: "never" });
