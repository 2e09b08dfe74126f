import { Copy } from "lucide-react";
import { copyAndSay } from "~/core/copy-and-say";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import { formFieldStyle } from "~/ui/field-style";
import { Input } from "~/ui/input";

/** An example of how a key would look. There is no such key. */
export const SampleKey = () => (
  <div className="mt-3">
    <div className="flex flex-wrap items-center justify-between gap-2">
      <div>
        <h3 className="flex items-center gap-1.5 text-xs font-medium text-foreground">
          Platform API Key
          <Badge variant="muted">Sample</Badge>
        </h3>
        <p className="mt-0.5 text-xs text-muted-foreground">For third-party integrations with your platform</p>
      </div>
      <Button variant="outline" size="sm" disabled>
        Generate New Key
      </Button>
    </div>
    <div className="mt-2 flex gap-2">
      <Input
        readOnly
        aria-label="Platform API Key"
        value={`sk_live_${"-".repeat(24)}`}
        className={`${formFieldStyle} min-w-0 font-mono`}
      />
      <Button
        variant="outline"
        className="h-9 shrink-0 max-sm:h-11"
        onClick={() => copyAndSay("example-platform-api-key", "API key copied to clipboard")}
      >
        <Copy aria-hidden />
        Copy
      </Button>
    </div>
    <p className="mt-1.5 text-xs text-muted-foreground">Last used: 2 hours ago - Created: Jan 1, 2026</p>
  </div>
);
