/** Places for so many like things. */
export const times = (count: number) => Array.from({ length: count }, (_, place) => place);
