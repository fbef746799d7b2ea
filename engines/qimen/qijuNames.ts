/** The methods of finding a ju, by their codes. */
export const QIJU_TYPES: readonly string[] = ["自定", "拆补", "阴盘", "置闰", "茅山"];

export const paipanName = (paipanMethod: number) => (paipanMethod === 1 ? "飞盘" : "转盘");

const customJu = (dun: string, tens: number) =>
  Array.from("一二三四五六七八九", (ju, i): [number, string] => [tens + i + 1, `${dun}${ju}局`]);

/** What may be chosen in place of a method: 11 is 阳一局, 19 阳九局, 21 阴一局, 29 阴九局. */
export const CUSTOM_JU: ReadonlyMap<number, string> = new Map([...customJu("阳", 10), ...customJu("阴", 20)]);

/** 阳三局, or the name of the method. */
export const qijuName = ({ qijuType, juShuCode = 0 }: { qijuType: number; juShuCode?: number | undefined }) =>
  (qijuType === 0 && CUSTOM_JU.get(juShuCode)) || (QIJU_TYPES[qijuType] ?? "");
