/** 北京市 东城区 for 北京市_北京市_东城区 */
export const placeText = (birthAddress: string): string => [...new Set(birthAddress.split("_"))].join(" ");
