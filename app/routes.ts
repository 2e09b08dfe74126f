import { layout, type RouteConfig, route } from "@react-router/dev/routes";
import { type Frame, pagesOf } from "./pages";

/** Answers /x, /x/ and /x/index.html alike, since the scripts at the site's root lead to the file itself. */
const pageRoutes = (frame: Frame) =>
  pagesOf(frame).map(({ path, file }) =>
    // Pages that share a file need ids of their own.
    route(path ? `${path}/index.html?` : "index.html?", file, { id: `page:${path || "landing"}` }),
  );

export default [
  route("en?", "locale.tsx", [
    layout("../core/frames/public-frame.tsx", [...pageRoutes("public"), route("*", "not-found/page.tsx")]),
    layout("../core/frames/auth-frame.tsx", pageRoutes("auth")),
    layout("../core/frames/signed-in-frame.tsx", pageRoutes("signed-in")),
    layout("../core/frames/admin-frame.tsx", pageRoutes("admin")),
    ...pageRoutes("none"),
  ]),
] satisfies RouteConfig;
