/** What `convert` answers, or nothing when it fails. The line about a failure leaves out what was typed. */
export function answerOrNothing<Answer>(failure: string, convert: () => Answer): Answer | undefined {
  try {
    return convert();
  } catch (error) {
    console.warn(`${failure}: ${error instanceof Error ? error.name : typeof error}`);
    return undefined;
  }
}
