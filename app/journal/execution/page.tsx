export { default, meta } from "~/app/not-open-yet/page";
