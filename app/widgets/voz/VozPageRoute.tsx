import type { ReactNode } from "react";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { VozPageViewport } from "./VozPageViewport.tsx";

/** Opens pages that are built on the spot and stand in no route table, such as the parts of the settings. */
export const VozPageRoute = {
  push: <Result,>(name: string, build: () => ReactNode) =>
    locator.get(Navigator).pushView<Result>(name, <VozPageViewport>{build()}</VozPageViewport>),
};
