/** The digits of what somebody typed or pasted. Chinese keyboards also write １９８９. */
export const digitsIn = (text: string) => text.normalize("NFKC").replace(/\D/g, "");
