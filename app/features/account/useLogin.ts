import { useEffect } from "react";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/Navigator.ts";
import { AuthController } from "#app/core/session/AuthController.ts";
import { usePage } from "#app/core/usePage.ts";

/** Visitors come to a member's page by its address alone. They log in first, or leave it again. */
export function useLogin() {
  const page = usePage();
  useEffect(() => {
    const auth = locator.get(AuthController);
    if (auth.hasLogin) return;
    void locator
      .get(Navigator)
      .push("/login")
      .then(() => auth.hasLogin || page.close());
  }, [page]);
}
