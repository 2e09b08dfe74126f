import { Outlet } from "react-router";

export { RootLayout as Layout } from "~/core/frames/root-layout";

export default function Site() {
  return <Outlet />;
}
