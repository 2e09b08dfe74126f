import type { ReactNode } from "react";
import { Card } from "~/ui/card";

/** The card around the form, or around what is shown in place of it. */
export const FormCard = ({ title, children }: { title: string; children: ReactNode }) => (
  <Card className="max-w-2xl p-5 text-sm sm:p-6">
    <h3 className="mb-4 text-base font-semibold text-foreground">{title}</h3>
    {children}
  </Card>
);
