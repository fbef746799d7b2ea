import { observer } from "mobx-react-lite";
import type { Ref } from "react";
import { t } from "#app/core/i18n/t.ts";
import { CodeRow } from "../form/CodeRow.tsx";
import { InputRow } from "../form/InputRow.tsx";
import { MobileRow } from "../form/MobileRow.tsx";
import styles from "./CodeForm.module.css";
import { EmailSuffixSelector } from "./EmailSuffixSelector.tsx";
import type { LoginPageState } from "./LoginPageState.ts";

interface CodeFormProps {
  state: LoginPageState;
  accountRef: Ref<HTMLInputElement>;
}

/** A mobile number or an address, and the code that is sent there. */
export const CodeForm = observer(function CodeForm({ state, accountRef }: CodeFormProps) {
  const isEmail = state.mode === "email";
  const account = {
    ref: accountRef,
    value: state.account,
    onChange(account: string) {
      state.account = account;
    },
  };
  return (
    <div className={styles.form}>
      {isEmail ? (
        <InputRow {...account} hint={t("请输入邮箱")} maxLength={50}>
          <EmailSuffixSelector state={state} />
        </InputRow>
      ) : (
        <MobileRow {...account} hint={t("请输入手机号")} />
      )}
      <CodeRow state={state} hint={t("请输入验证码")} maxLength={isEmail ? 6 : 4} />
    </div>
  );
});
