import { dioClient } from "#app/core/http/DioClient.ts";
import { path } from "#app/core/http/path.ts";
import { type PiZhuSave, ZhengyuArchive } from "#contract/ZhengyuArchive.ts";

/** Births as charts of the seven luminaries read them, and the notes beside these charts. */
export const ZhengyuApi = {
  getZhengyuArchiveById: (id: string) =>
    dioClient.request(true, path`/member/archive/zhengyu/${id}`, { reads: true, answer: ZhengyuArchive }),
  saveZhengYuPiZhu: (data: PiZhuSave) =>
    dioClient.request(true, "/member/archive/saveZhengYuPiZhu", { method: "POST", data }),
};
