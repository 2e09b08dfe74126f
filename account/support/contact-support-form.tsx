/*
 * Collects a name, an address, an optional subject and a message, and stores them as one row in
 * support_tickets. What is shown is put together on each render from the account's details and
 * whatever was typed over them. On submit the four texts are trimmed and checked, then handed to
 * the mutation, which empties the subject and message once the row is stored.
 */
import { Send } from "lucide-react";
import { type ComponentProps, type FormEvent, useState } from "react";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { say } from "~/core/say";
import { formFieldStyle, longFieldStyle } from "~/ui/field-style";
import { Input } from "~/ui/input";
import { Label } from "~/ui/label";
import { SubmitButton } from "~/ui/submit-button";
import { Textarea } from "~/ui/textarea";

interface ContactSupportFormProps {
  /**
   * Null for somebody without an account, and stored as such in the row's user_id.
   */
  userId?: string | null;
  userEmail?: string;
  userName?: string;
}

interface Ticket {
  name: string;
  email: string;
  subject: string;
  message: string;
}

/** Writes to the team, with or without an account. They answer by e-mail. */
export function ContactSupportForm({ userId = null, userEmail = "", userName = "" }: ContactSupportFormProps) {
  // Holds just the fields that were touched. A field that was emptied counts as touched: { name:
  // "" } still wins over userName, so the account's name doesn't spring back while somebody
  // deletes it.
  const [typed, setTyped] = useState<Partial<Ticket>>({});
  // The user's name and address may arrive after the form is shown, and mustn't replace what was typed.
  const ticket: Ticket = { name: userName, email: userEmail, subject: "", message: "", ...typed };
  const { mutate, isPending } = useSingleMutation({
    mutationKey: ["support-ticket"],
    mutationFn: async ({ name, email, subject, message }: Ticket) => {
      // An empty subject is stored as null, so the column has one way of saying that there was
      // none.
      const row = { user_id: userId, name, email, subject: subject || null, message };
      const { handInOnce } = await import("~/core/backend/stored-once"); // heavier than everything else on a public page
      await handInOnce("support_tickets", row);
    },
    // Empties the form, unless somebody has gone on writing meanwhile.
    onSuccess: (_, sent) =>
      setTyped((now) => {
        // The updater gets the fields as they are now, not as they were on sending. The sent
        // message was trimmed, so the present one is trimmed for the comparison: after "Help" was
        // sent, "Help " is emptied and "Help me" stays. A typed name and address are kept for the
        // next message.
        const { subject: _subject, message, ...rest } = now;
        return message?.trim() === sent.message ? rest : now;
      }),
    meta: {
      changes: ["support_tickets"],
      done: "Message sent! We'll get back to you within 24 hours.",
      failed: "Failed to send message. Please try again.",
      reason: "unsaid",
    },
  });

  const submit = (event: FormEvent) => {
    event.preventDefault();
    // The browser's own check of required fields lets a message of mere spaces through; after
    // trimming it is empty and ends in the error below. The cast is there because map gives a
    // string[] of unknown length.
    const [name, email, subject, message] = [ticket.name, ticket.email, ticket.subject, ticket.message].map((text) =>
      text.trim(),
    ) as [string, string, string, string];
    if (name && email && message) mutate({ name, email, subject, message });
    else say("error", "Please fill in all required fields");
  };
  // Gives an input all that ties it to its key in the ticket. The message's label repeats the
  // resulting id, "contact-message", by hand, so the two must change together.
  const field = (name: keyof Ticket) => ({
    id: `contact-${name}`,
    name,
    value: ticket[name],
    onChange: ({ target }: { target: { value: string } }) => setTyped({ ...typed, [name]: target.value }),
  });

  return (
    <form onSubmit={submit} className="mx-auto flex w-full max-w-lg flex-col gap-4">
      <div className="grid gap-4 sm:grid-cols-2">
        <Line label="Name *" placeholder="Your name" autoComplete="name" required {...field("name")} />
        <Line
          label="Email *"
          type="email"
          placeholder="you@example.com"
          autoComplete="email"
          required
          {...field("email")}
        />
      </div>
      <Line label="Subject" placeholder="What's this about?" {...field("subject")} />
      <div className="flex flex-col gap-1.5">
        <Label htmlFor="contact-message">Message *</Label>
        <Textarea
          rows={5}
          required
          placeholder="Describe what you need help with..."
          className={`${longFieldStyle} resize-none`}
          {...field("message")}
        />
      </div>
      <SubmitButton size="xl" icon={Send} isBusy={isPending} busyLabel="Sending..." className="self-end max-sm:w-full">
        Send Message
      </SubmitButton>
    </form>
  );
}

/**
 * The id is taken out to join label and input. The other props are spread last, so a className
 * passed in would replace formFieldStyle, not add to it.
 */
const Line = ({ label, id, ...input }: ComponentProps<typeof Input> & { label: string }) => (
  <div className="flex min-w-0 flex-col gap-1.5">
    <Label htmlFor={id}>{label}</Label>
    <Input id={id} className={formFieldStyle} {...input} />
  </div>
);
