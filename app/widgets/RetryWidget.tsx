import { observer } from "mobx-react-lite";
import { useEffect } from "react";
import { connection } from "#app/core/http/connection.ts";
import { t } from "#app/core/i18n/t.ts";
import { Failure } from "./Failure.tsx";

interface RetryWidgetProps {
  onRetry: () => void;
  message?: string | undefined;
}

/** Tells that something could not be loaded, and lets the user try again; when the server comes back it does so itself. */
export const RetryWidget = observer(function RetryWidget({ onRetry, message = t("加载失败") }: RetryWidgetProps) {
  useEffect(() => connection.onReturn(onRetry), [onRetry]);
  return <Failure message={message} action={t("重新加载")} name="retry" onTap={onRetry} />;
});
