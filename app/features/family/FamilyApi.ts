import { dioClient } from "#app/core/http/DioClient.ts";
import { path } from "#app/core/http/path.ts";
import { FamilyMember } from "#contract/family.ts";

/** The people of the member's family tree. */
export const FamilyApi = {
  getFamilyTreeById: (id: string) =>
    dioClient.request(true, path`/member/family/tree/${id}`, { reads: true, answer: FamilyMember }),
  saveOrUpdateFamilyTree: (person: FamilyMember & ({ readonly id: string } | { readonly key: string })) =>
    dioClient.request(true, "/member/family/tree/saveOrUpdate", { method: "POST", data: person, showLoading: true }),
  deleteFamilyTree: (id: string) =>
    dioClient.request(true, path`/member/family/tree/delete/${id}`, { repeatAfterLogin: false }),
};
