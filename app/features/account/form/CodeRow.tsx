import { observer } from "mobx-react-lite";
import { useRef } from "react";
import type { CodeRequest } from "./CodeRequest.ts";
import styles from "./CodeRow.module.css";
import { InputRow } from "./InputRow.tsx";

interface CodeRowProps {
  value: string;
  onChange: (value: string) => void;
  hint: string;
  maxLength?: number;
  request: CodeRequest;
  /** Yields whether a code is on its way, which the user will then type here. */
  onSend: () => Promise<boolean>;
}

/** Where a one-time code is asked for and typed in. */
export const CodeRow = observer(function CodeRow({ maxLength = 4, request, onSend, ...row }: CodeRowProps) {
  const input = useRef<HTMLInputElement>(null);
  const send = async () => {
    if (await onSend()) input.current?.focus();
  };
  return (
    <InputRow {...row} ref={input} digits maxLength={maxLength} autoComplete="one-time-code">
      <button type="button" className={styles.send} data-key="sendCode" onClick={send}>
        {request.label}
      </button>
    </InputRow>
  );
});
