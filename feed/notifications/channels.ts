import { Mail, MessageSquare, Monitor, Smartphone } from "lucide-react";

/** The ways a notice can take, in the order in which they stand everywhere. */
export const channels = [
  { name: "email", label: "Email", icon: Mail, isComing: false },
  { name: "sms", label: "SMS", icon: MessageSquare, isComing: true },
  { name: "in_app", label: "In-App", icon: Monitor, isComing: false },
  { name: "push", label: "Push", icon: Smartphone, isComing: true },
] as const;

export type Channel = (typeof channels)[number]["name"];
