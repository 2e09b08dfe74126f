import { useEffect } from "react";

const id = "closed-editor";

/**
 * For an editor that closes with words in it: one wrong press must not cost an hour's work. The next editor takes the offer
 * back, since whoever went on it would lose what they type there.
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
