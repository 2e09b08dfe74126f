export { PostSignalDialog } from "~/signals/publish/post-signal-dialog";
export { CloseSignalDialog } from "./close-signal-dialog";
export { DeleteSignalDialog } from "./delete-signal-dialog";
export { EditSignalDialog } from "./edit-signal-dialog";
export { SignalMenu } from "./signal-menu";
