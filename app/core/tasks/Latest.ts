/**
 * Lets only the answer to the newest question count:
 * `const answer = await latest.of(api.search(words)); if (!answer) return;`
 */
export class Latest {
  private question = 0;

  /** The answer, or nothing when another question was asked meanwhile. */
  async of<Answer>(asked: Promise<Answer>): Promise<Answer | undefined> {
    const question = ++this.question;
    try {
      const answer = await asked;
      return question === this.question ? answer : undefined;
    } catch (error) {
      if (question === this.question) throw error;
      return undefined;
    }
  }

  /** No answer counts any more: the page is gone, or what it asked for. */
  drop() {
    this.question++;
  }
}
