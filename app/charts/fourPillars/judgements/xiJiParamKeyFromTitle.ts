import { ROLES, type Role } from "#engines/bazi/index.ts";

const shortNames: Readonly<Record<string, Role>> = { 相: "xiang", 閒: "xian" };

/** Under which name a role is sent: 喜神 as `xi`, 用神 as `xiang`. Servers write them in short too, and 用神 as 相神. */
export function xiJiParamKeyFromTitle(title: string): Role | undefined {
  const name = title.replace(/神$/, "");
  return shortNames[name] ?? (Object.keys(ROLES) as Role[]).find((role) => ROLES[role] === `${name}神`);
}
