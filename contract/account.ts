import { number, text, truth } from "#contract/tolerant.ts";
import { z } from "#contract/zod.ts";

const MobileNumber = z
  .string("请输入正确的手机号")
  .trim()
  .regex(/^1\d{10}$/, "请输入正确的手机号");

const EmailAddress = z
  .string("请输入正确的邮箱")
  .trim()
  .toLowerCase()
  // The pattern takes very long on a very long text.
  .max(100, { error: "请输入正确的邮箱", abort: true })
  .regex(/^[^@\s\p{Cc}]+@[^@\s\p{Cc}]+\.[^@\s\p{Cc}]+$/u, "请输入正确的邮箱");

/** The one-time code that was sent to a mobile number or an address. */
export const Code = z.string("请输入验证码").trim().min(1, "请输入验证码").max(6, "验证码错误或已过期，请重新获取");

export const SmsCodeRequest = z.object({ mobile: MobileNumber });
export const EmailCodeRequest = z.object({ email: EmailAddress });

/** An account of another service that is waiting for its mobile number. This server knows none. */
const PendingAccount = z.string().max(0, "授权已失效，请重新登录").default("");

export const SmsLogin = z.object({
  mobile: MobileNumber,
  code: Code,
  wxInfoId: PendingAccount,
  appleInfoId: PendingAccount,
});
export const EmailLogin = z.object({ email: EmailAddress, code: Code });

/** What a login answers: a session and whose it is, or the account of another service that is waiting for its mobile number. */
export const LoginAnswer = z.object({ sessionId: text, member: text, wxInfoId: text });
export type LoginAnswer = z.infer<typeof LoginAnswer>;

/** What a member sees of the own account. */
export const Profile = z.object({
  nickname: text,
  mobile: text,
  email: text,
  headImgUrl: text,
  /** "0" male, "1" female, empty when not given. */
  gender: text,
  wxNickname: text,
  isAstrologer: truth,
  tipTotalAmountFen: number,
  astrologerName: text,
  certificateNo: text,
  coCreationDate: text,
});
export type Profile = Readonly<z.infer<typeof Profile>>;

export const ProfileChange = z.object({
  nickname: z
    .string()
    .trim()
    .min(1, "请输入昵称")
    .refine((name) => [...name].length <= 20, "昵称最多20个字")
    .optional(),
  gender: z.enum(["0", "1"], "请选择性别").optional(),
});

export const MobileCheck = z.object({ code: Code });

/** `cert` comes from the check of the number that is bound now. */
export const MobileChange = z.object({ mobile: MobileNumber, code: Code, cert: z.string().default("") });
