import { useEffect } from "react";

const id = "closed-editor";

/**
 * Offers to open an editor again that was closed with unsaved words, since one wrong press must not cost an hour's
 * work. The offer goes when another editor is opened: accepting it would lose what is typed there.
 */
export function useOfferBack(): (onBack: () => void) => void {
  useEffect(() => void import("sonner").then(({ toast }) => toast.dismiss(id)), []);
  return (onBack) =>
    void import("sonner").then(({ toast }) =>
      toast.info("What you typed wasn't saved.", {
        id,
        duration: 10_000,
        action: { label: "Open again", onClick: onBack },
      }),
    );
}
