import { useMutation } from "@tanstack/react-query";
import { callFunction } from "~/core/backend/call-function";

interface TestReply {
  success: boolean;
  message?: string;
}

async function askForTest(name: string): Promise<TestReply> {
  try {
    return await callFunction<TestReply>("test-integration", { integration_name: name }, "Failed to test connection");
  } catch (error) {
    console.error("Test connection error:", error);
    throw error;
  }
}

/**
 * Lets the backend test the connection with the values that it has stored, not with what was typed. The dialog shows
 * its answer.
 */
export const useConnectionTest = (name: string) =>
  useMutation({
    mutationFn: async () => {
      const { success, message } = await askForTest(name);
      if (!success) throw new Error(message || "Connection test failed");
      return message;
    },
    meta: { changes: [] },
  });
