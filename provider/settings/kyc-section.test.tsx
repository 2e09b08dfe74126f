// @vitest-environment jsdom
import { QueryClient, QueryClientProvider } from "@tanstack/react-query";
import { act, render, screen } from "@testing-library/react";
import userEvent from "@testing-library/user-event";
import { expect, it, vi } from "vitest";
import { AuthContext, type AuthContextValue } from "~/core/session/use-auth";
import { KycSection } from "./kyc-section";

/**
 * Hoisted because vi.mock is moved above the other statements and its factory uses this function.
 */
const read = vi.hoisted(() => vi.fn(async () => ({ data: { status: "rejected", full_name: "Ines" }, error: null })));
// Copies the chain of calls in kycSubmission, so a changed query there needs a changed chain here.
vi.mock("~/core/backend/client", () => ({
  getBackendClient: () => ({ from: () => ({ select: () => ({ eq: () => ({ maybeSingle: read }) }) }) }),
}));

it("leaves a resubmission as it was typed when the row is read again", async () => {
  const queries = new QueryClient();
  render(
    <QueryClientProvider client={queries}>
      <AuthContext value={{ user: { id: "ines" } } as AuthContextValue}>
        <KycSection />
      </AuthContext>
    </QueryClientProvider>,
  );
  await userEvent.click(await screen.findByRole("button", { name: "Resubmit KYC" }));
  await userEvent.type(await screen.findByLabelText("Full legal name"), " Okoro");
  // Several upload fields share this label, and the first is enough here.
  const [document] = screen.getAllByLabelText("Upload document");
  await userEvent.upload(document as HTMLElement, new File(["x"], "scan.pdf", { type: "application/pdf" }));
  await act(() => queries.invalidateQueries());
  // One read at mounting and one after the invalidation. Without this check, the lines below could
  // pass although nothing was read again.
  expect(read).toHaveBeenCalledTimes(2);
  // "Ines" comes from the rejected row and " Okoro" from the typing.
  expect(screen.getByLabelText<HTMLInputElement>("Full legal name").value).toBe("Ines Okoro");
  screen.getByText("scan.pdf");
});
