import { Download } from "lucide-react";
import { useSafeTranslations } from "~/core/translation";
import { Button, type ButtonProps } from "~/ui/button";

export function ExportButton(props: ButtonProps) {
  const t = useSafeTranslations("journal");
  return (
    <Button variant="outline" {...props}>
      <Download aria-hidden />
      {t("export")}
    </Button>
  );
}
