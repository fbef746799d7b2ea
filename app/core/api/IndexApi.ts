import { dioClient } from "#app/core/http/DioClient.ts";
import { IosSystemIntegration } from "#app/core/native/IosSystemIntegration.ts";
import { ArchiveImport, type ArchiveImportVo } from "#contract/archiveImport.ts";
import type { HttpResult } from "#contract/HttpResult.ts";
import { ArchiveInvitationModel } from "#contract/invitation.ts";
import { SizhuModel } from "#contract/SizhuModel.ts";
import { text, truth } from "#contract/tolerant.ts";

/** Entering records, reading them from photos, invitations, the present moment and where the user is. */
export const IndexApi = {
  /** Answers the id of the record. */
  async archive(data: Record<string, unknown>): Promise<HttpResult<string>> {
    const { revision } = IosSystemIntegration;
    const result = await dioClient.request(true, "/member/archive/save", {
      method: "POST",
      data,
      showLoading: true,
      answer: text,
    });
    if (result.data && typeof data.name === "string")
      void IosSystemIntegration.indexArchives([{ id: result.data, name: data.name }], revision);
    return result;
  },
  archiveBatchSave: (data: readonly object[]) =>
    dioClient.request(true, "/member/archive/batchSave", { method: "POST", data, showLoading: true }),

  /** Answers the births that a JPEG picture shows. */
  archiveImportRecognize(picture: Blob): Promise<HttpResult<readonly ArchiveImportVo[]>> {
    const data = new FormData();
    data.append("file", picture, "photo.jpg");
    return dioClient.request(true, "/member/archive/import/recognize", {
      method: "POST",
      data,
      connectTimeout: 30_000,
      sendTimeout: 60_000,
      receiveTimeout: 90_000,
      answer: ArchiveImport,
    });
  },

  archiveInvitationAdd: () => dioClient.request(true, "/archive/invitation/add", { answer: ArchiveInvitationModel }),
  memberIsNull: () =>
    dioClient.request(true, "/member/archive/isNull", { reads: true, showLoading: true, answer: truth }),
  sizhuCurrent: (data: object) => dioClient.request(false, "/sizhu/current", { data, reads: true, answer: SizhuModel }),
  /** Makes a record of the moment and answers its id. */
  jiShiQiPan: (data: object) =>
    dioClient.request(true, "/sizhu/currentQiPan", { data, showLoading: true, answer: text }),

  locationWeatherRegeo: (data: object) =>
    dioClient.request(false, "/location/weather/regeo", {
      data,
      connectTimeout: 5000,
      receiveTimeout: 5000,
      reads: true,
    }),
  dict: () => dioClient.request(false, "/dict/all", { reads: true }),
};
