/*
 * Lists an account's data as rows of label and value, and leaves out a row whose value is
 * undefined, null or empty.
 */
import { Card } from "~/ui/card";

interface AccountDetailsCardProps {
  email: string | undefined;
  phone: string | undefined;
  userId: string;
  /**
   * Shown as it comes, so the caller has to format the date.
   */
  joined: string;
  referralCode: string | null | undefined;
}

export function AccountDetailsCard({ email, phone, userId, joined, referralCode }: AccountDetailsCardProps) {
  // Labels serve as React keys and must differ. Only the first eight characters of the user id are
  // shown, so "12345678-abcd" becomes "12345678...".
  const rows = [
    ["Email", email],
    ["Phone", phone],
    ["User ID", `${userId.slice(0, 8)}...`],
    ["Joined", joined],
    ["Referral Code", referralCode],
  ];
  return (
    <Card className="p-4 sm:p-5">
      <h2 className="text-sm font-semibold text-foreground">Account Details</h2>
      <dl className="mt-2 divide-y text-xs">
        {rows.map(
          ([label, value]) =>
            value && (
              <div key={label} className="flex justify-between gap-4 py-2.5">
                <dt className="text-muted-foreground">{label}</dt>
                <dd className="min-w-0 truncate font-medium text-foreground">{value}</dd>
              </div>
            ),
        )}
      </dl>
    </Card>
  );
}
