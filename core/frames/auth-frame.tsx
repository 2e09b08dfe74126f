import { Outlet } from "react-router";

export default function AuthFrame() {
  return <Outlet />;
}
