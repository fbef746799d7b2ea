import { expect, test } from "vitest";
import { testAccount } from "#app/core/testAccount.ts";
import { fakePlatform } from "#app/platform/fakePlatform.ts";
import { BirthPlace } from "./BirthPlace.ts";
import { MomentPlace } from "./MomentPlace.ts";

const shenzhen = { qimen_paipan_birth_address_raw: "广东省_深圳市_南山区", qimen_paipan_birth_by_hand: "true" };
const chengdu = { address: "四川省_成都市_锦江区", countryType: 1, countryCode: "100000" };

test("nobody is born where the last question was put, and the next one begins there all the same", async () => {
  const { preferences } = fakePlatform({ stored: shenzhen });
  const { navigator } = await testAccount({}, { preferences });
  const question = new MomentPlace("zhenTaiYangShi", true);
  const birth = new BirthPlace(question);
  await expect.poll(() => question.text).toBe("深圳市_南山区");
  expect(birth.codes.birthAddress).toBe("未知省_未知市_北京时间");

  const chosen = birth.choose();
  navigator.pop(chengdu);
  await chosen;
  expect([birth.text, birth.codes.birthAddress]).toEqual(["成都市_锦江区", chengdu.address]);
  expect(question.codes.birthAddress).toBe("广东省_深圳市_南山区");

  // Both are asked alike whether the sun counts.
  await birth.toggle();
  expect([question.useLocation, birth.codes.birthAddress]).toEqual([false, "未知省_未知市_北京时间"]);
});
