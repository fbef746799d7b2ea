import { observer } from "mobx-react-lite";
import { useRef } from "react";
import type { CodeRequest } from "./CodeRequest.ts";
import styles from "./CodeRow.module.css";
import { InputRow } from "./InputRow.tsx";

/** The state of a page that asks for a one-time code. */
interface CodeOwner {
  code: string;
  readonly codeRequest: CodeRequest;
  /** Yields whether a code is on its way, which the user will then type. */
  sendCode(): Promise<boolean>;
}

interface CodeRowProps {
  state: CodeOwner;
  hint: string;
  maxLength?: number;
}

/** Where a one-time code is asked for and typed in. */
export const CodeRow = observer(function CodeRow({ state, hint, maxLength = 4 }: CodeRowProps) {
  const input = useRef<HTMLInputElement>(null);
  const send = async () => {
    if (await state.sendCode()) input.current?.focus();
  };
  const type = (code: string) => {
    state.code = code;
  };
  return (
    <InputRow
      ref={input}
      value={state.code}
      onChange={type}
      hint={hint}
      digits
      maxLength={maxLength}
      autoComplete="one-time-code"
    >
      <button type="button" className={styles.send} data-key="sendCode" onClick={send}>
        {state.codeRequest.label}
      </button>
    </InputRow>
  );
});
