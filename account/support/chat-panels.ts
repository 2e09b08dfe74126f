export { SignInPanel } from "./sign-in-panel";
export { SupportChat } from "./support-chat";
