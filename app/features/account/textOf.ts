/** A value of the server as text; what is missing is empty. */
export const textOf = (value: unknown): string => (value === undefined || value === null ? "" : String(value));
