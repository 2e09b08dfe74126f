/*
 * Lets staff add, edit, reorder and delete announcement categories in one dialog. A single form
 * serves both adding and editing: `edited` holds the category being changed, and without one the
 * form adds a new one. The list below fills the form through `edit`, asks for a deletion through
 * `unwanted`, and sends a new order straight to its mutation. A successful save calls `clear`,
 * which brings the form back to adding.
 */
import { useQuery } from "@tanstack/react-query";
import { Check, Plus } from "lucide-react";
import { useState } from "react";
import { AskedAbout } from "~/admin/asked-about";
import { say } from "~/core/say";
import { ConfirmDialog } from "~/ui/confirm-dialog";
import { Dialog, DialogContent, DialogDescription, DialogHeader, DialogTitle } from "~/ui/dialog";
import { formFieldStyle } from "~/ui/field-style";
import { FormControl, FormItem, FormLabel, FormMessage } from "~/ui/form/form-kit";
import { formOf } from "~/ui/form/form-of";
import { Input } from "~/ui/input";
import { QueryView } from "~/ui/query-view";
import { retype } from "~/ui/retype";
import { Skeleton } from "~/ui/skeleton";
import {
  type AnnouncementCategory,
  announcementCategories,
  announcementCategorySchema,
  useDeleteAnnouncementCategory,
  useReorderAnnouncementCategories,
  useSaveAnnouncementCategory,
} from "./announcement-categories";
import { CategoryOrderList } from "./category-order-list";

/**
 * Made once for the module from the schema. Made inside the component, these would be new
 * component types on each render, and React would remount the fields and lose the focus.
 */
const { useForm, Form, FormField, TextField, SubmitButton } = formOf(announcementCategorySchema);

/**
 * The colour is a full one of six digits, the form that a colour input can show.
 */
const blank = { name: "", slug: "", color: "#6b7280" };

/**
 * Turns "Market  News" into "market-news": a run of spaces becomes one hyphen. Other characters
 * stay as typed and are left to the schema.
 */
const slugTyped = (text: string): string => text.toLowerCase().replace(/\s+/g, "-");

export function AnnouncementCategoriesDialog({ onClose }: { onClose: () => void }) {
  const form = useForm(blank);
  const [edited, setEdited] = useState<AnnouncementCategory>();
  // The category whose deletion is being asked about. The question is open exactly as long as this
  // is set.
  const [unwanted, setUnwanted] = useState<AnnouncementCategory>();
  const categories = useQuery(announcementCategories);
  // Gets `edited` on each render, so the same submit button saves either a new category or the one
  // being edited.
  const save = useSaveAnnouncementCategory(edited);
  const reorder = useReorderAnnouncementCategories();
  const deletion = useDeleteAnnouncementCategory();

  // Fills the form from a row of the list and switches it to editing. Whatever was typed before is
  // replaced.
  const edit = (category: AnnouncementCategory) => {
    // Only these three are form values. The rest of the category, its id included, stays in
    // `edited`.
    const { name, slug, color } = category;
    form.reset({ name, slug, color });
    form.setFocus("name");
    setEdited(category);
  };
  // Both steps belong together: an empty form with `edited` still set would write the next new
  // category over the old one. It runs only after a successful save, so a failed one keeps what
  // was typed.
  const clear = () => {
    form.reset(blank);
    setEdited(undefined);
  };
  /** Tells the user of the first rule that is broken, whichever fields have errors. */
  const complain = () => {
    // Parses the values again to get the issues as a list, from which the first is taken. Valid
    // values have no `error`, so the fallback to an empty list leaves `issue` undefined and
    // nothing is said.
    const [issue] = announcementCategorySchema.safeParse(form.getValues()).error?.issues ?? [];
    if (issue) say("error", issue.message);
  };
  // Open for as long as it is mounted. Escape, a press outside or the close button all end in
  // `onClose`, and the parent has to remove it.
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>Manage Categories</DialogTitle>
          <DialogDescription className="sr-only">The labels that announcements can have</DialogDescription>
        </DialogHeader>
        <Form
          form={form}
          onSubmit={(category) => save.mutate(category, { onSuccess: clear })}
          onRefused={complain}
          isBusy={save.isPending}
        >
          <TextField name="name" label="Name" placeholder="Category name" autoComplete="off" />
          <FormField
            name="slug"
            render={({ field }) => (
              <FormItem>
                <FormLabel>Slug</FormLabel>
                <FormControl>
                  <Input
                    {...field}
                    placeholder="category-slug"
                    autoComplete="off"
                    className={formFieldStyle}
                    onChange={({ target }) => field.onChange(retype(target, slugTyped))}
                  />
                </FormControl>
                <FormMessage />
              </FormItem>
            )}
          />
          <FormField
            name="color"
            render={({ field }) => (
              <FormItem>
                <FormLabel>Color</FormLabel>
                <div className="flex gap-2">
                  <input
                    type="color"
                    aria-label="Pick a color"
                    // The field shows black for a text that is no colour yet.
                    value={field.value}
                    onChange={field.onChange}
                    className="h-9 w-12 shrink-0 cursor-pointer rounded-sm border bg-field p-1 max-sm:h-11"
                  />
                  <FormControl>
                    <Input {...field} placeholder="#6b7280" autoComplete="off" className={formFieldStyle} />
                  </FormControl>
                </div>
                <FormMessage />
              </FormItem>
            )}
          />
          <SubmitButton size="lg" icon={edited ? Check : Plus} className="w-full max-sm:h-11">
            {edited ? "Save Category" : "Add Category"}
          </SubmitButton>
        </Form>
        <hr />
        <section aria-label="Existing Categories" className="flex flex-col gap-2">
          <h3 className="text-xs font-medium text-muted-foreground">Existing Categories (reorder with arrows)</h3>
          <QueryView query={categories} loading={<Skeleton className="h-48" />}>
            {(rows) => (
              <CategoryOrderList
                categories={rows}
                onEdit={edit}
                onDelete={setUnwanted}
                onReorder={(order) => reorder.mutate(order)}
              />
            )}
          </QueryView>
        </section>
        <ConfirmDialog
          open={unwanted !== undefined}
          onOpenChange={() => setUnwanted(undefined)}
          title="Delete Category"
          text="Are you sure? Announcements using this category will keep their category slug but may not display correctly."
          confirm="Delete"
          busy="Deleting..."
          isBusy={false}
          onConfirm={() => {
            // The check is needed because `unwanted` may be undefined by its type. The id is
            // handed over before the next line clears it.
            if (unwanted) deletion.mutate(unwanted.id);
            // Closes the question at once, without waiting for the deletion, which is why `isBusy`
            // above is fixed to false.
            setUnwanted(undefined);
          }}
        >
          <AskedAbout facts={[unwanted?.name]} />
        </ConfirmDialog>
      </DialogContent>
    </Dialog>
  );
}
