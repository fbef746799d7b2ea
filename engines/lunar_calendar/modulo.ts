/** The remainder that is never negative. */
export const modulo = (value: number, divisor: number) => ((value % divisor) + divisor) % divisor;
