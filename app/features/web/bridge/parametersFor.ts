import { RECORD_ID } from "#contract/archive.ts";
import { LONGEST_QUESTION } from "#contract/chat.ts";

const RECORD = new RegExp(`^$|${RECORD_ID.source}`);
const WORD = /^\w{0,40}$/;

/** The pages of the app that a web page may open, and what it may hand them. */
const destinations: Readonly<Record<string, Readonly<Record<string, RegExp>>>> = {
  "/archive/select": { archiveId: RECORD, compositeStorage: WORD },
  "/family/tree/edit": { id: /^\d*$/ },
  "/detail": { archiveId: RECORD, paiPanEnter: /^\d?$/, detailEnter: /^\d?$/ },
  "/discover/detail": { archiveId: RECORD, date: /^\d{4}-\d\d-\d\d( \d\d:\d\d)?$/ },
  "/ai/chat": { archiveId: RECORD, question: new RegExp(`^.{0,${LONGEST_QUESTION}}$`, "su") },
};

/** The parameters with which a page opens, or nothing where it may not. `archiveId` is meant where none is named. */
export function parametersFor(route: string, given: Readonly<Record<string, unknown>>, archiveId: string) {
  const allowed = Object.hasOwn(destinations, route) ? destinations[route] : undefined;
  if (!allowed) return undefined;
  const named = Object.entries(given).filter(([, value]) => value !== null && value !== undefined);
  const parameters = Object.fromEntries(named.map(([name, value]) => [name, String(value)]));
  if (!named.every(([name]) => Object.hasOwn(allowed, name) && allowed[name]?.test(parameters[name] ?? "")))
    return undefined;
  return "archiveId" in allowed && !parameters.archiveId ? { ...parameters, archiveId } : parameters;
}
