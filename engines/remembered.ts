/** The function with its answers remembered: for facts of a year, a term or two branches, which never change. */
export function remembered<Answer, Key = number>(find: (key: Key) => Answer): (key: Key) => Answer {
  const answers = new Map<Key, Answer>();
  return (key) => {
    let answer = answers.get(key);
    if (answer === undefined) {
      answer = find(key);
      answers.set(key, answer);
    }
    return answer;
  };
}
