import { dioClient } from "#app/core/http/DioClient.ts";
import { path } from "#app/core/http/path.ts";
import { AppTranslations } from "#app/core/i18n/AppTranslations.ts";
import type { Question } from "#app/core/tasks/Answers.ts";
import { BirthFields } from "#contract/birthOf.ts";
import { text } from "#contract/tolerant.ts";
import { type WuYunLiuQiRequest, WuyunliuqiCopyModel } from "#contract/wuYunLiuQi.ts";
import type { Step, WuYunLiuQi } from "#engines/wuYunLiuQi/index.ts";

export const WuyunliuqiApi = {
  /** What the steps that run mean, in the reader's script. */
  getCopy({ daYun, siTian, zaiQuan, ...steps }: WuYunLiuQi): Question<WuyunliuqiCopyModel> {
    const [yun, qi] = [steps.yun[steps.yunNow] as Step, steps.qi[steps.qiNow] as Step];
    const data: WuYunLiuQiRequest = {
      ...{ daYun, siTian, zaiQuan },
      ...{ zhuYun: yun.host, keYun: yun.guest, zhuQi: qi.host, keQi: qi.guest },
    };
    return {
      key: `${AppTranslations.locale.region} ${Object.values(data)}`,
      ask: () =>
        dioClient.request(false, "/tool/wuyunliuqi/copy", {
          method: "POST",
          data,
          reads: true,
          answer: WuyunliuqiCopyModel,
        }),
    };
  },
  /** The moment of a record, and how it was entered. */
  getBirth: (id: string) =>
    dioClient.request(true, path`/member/archive/${id}`, {
      reads: true,
      answer: BirthFields.extend({ birthTime: text }),
    }),
};
