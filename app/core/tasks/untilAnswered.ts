import { platform } from "#app/platform/platform.ts";

const ATTEMPTS = 5;
const PAUSE = 1000;

/** Asks up to five times, a second apart, until there is an answer. */
export async function untilAnswered<Answer>(
  what: string,
  ask: () => Promise<Answer | undefined>,
): Promise<Answer | undefined> {
  for (let attempt = 0; attempt < ATTEMPTS; attempt++) {
    if (attempt > 0) {
      await platform.clock.wait(PAUSE);
      platform.log(`⏳ 第 ${attempt} 次重试获取${what}...`);
    }
    const answer = await ask();
    if (answer !== undefined) return answer;
  }
  platform.log(`🚫 接口重试 ${ATTEMPTS} 次都失败，使用本地缓存: ${what}`);
  return undefined;
}
