import { useMutation } from "@tanstack/react-query";
import { changeSelected, deleteSelected } from "~/admin/selected-rows";
import { say } from "~/core/say";

interface StatusChange {
  ids: string[];
  status: "active" | "paused";
}

/**
 * Starts or pauses campaigns. Several of these changes may run at once: a second press does no harm, and one on another
 * row must not get lost.
 */
export const useStatusChange = () =>
  useMutation({
    mutationFn: ({ ids, status }: StatusChange) => changeSelected("campaigns", ids, { status }),
    onSuccess: (_, { status }) => say("success", `Campaign(s) ${status}`),
    meta: { changes: ["campaigns"], failed: "Failed to update campaign" },
  });

export const useDeletion = () =>
  useMutation({
    mutationFn: (ids: string[]) => deleteSelected("campaigns", ids),
    meta: { changes: ["campaigns"], done: "Campaign(s) deleted", failed: "Failed to delete campaign" },
  });
