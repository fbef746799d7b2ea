/** The function with its answers remembered: for facts of a year or a term, which never change. */
export function remembered<Answer>(find: (key: number) => Answer): (key: number) => Answer {
  const answers = new Map<number, Answer>();
  return (key) => {
    let answer = answers.get(key);
    if (answer === undefined) {
      answer = find(key);
      answers.set(key, answer);
    }
    return answer;
  };
}
