/** A text sentence by sentence. */
export const sentencesOf = (text: string): readonly string[] => text.match(/[^。]+。/g) ?? [];
