import { useEffect } from "react";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { usePage } from "#app/core/router/usePage.ts";
import { AuthController } from "#app/core/session/AuthController.ts";
import { openLoginPageCloses } from "#app/core/session/openLoginPageCloses.ts";

/** Visitors come to a member's page by its address alone. They log in first, or leave it again. */
export function useLogin() {
  const page = usePage();
  useEffect(() => {
    const auth = locator.get(AuthController);
    if (auth.hasLogin) return;
    const done: Promise<unknown> = openLoginPageCloses() ?? locator.get(Navigator).push("/login");
    void done.then(() => auth.hasLogin || page.close());
  }, [page]);
}
