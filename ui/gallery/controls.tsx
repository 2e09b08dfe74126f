/*
 * Lays out buttons, badges, chips, form fields and calendars in many variants and states side by
 * side, so that a change of style can be seen at once. Controls is the page part. It maps lists of
 * names to one component for each name, and leaves whatever needs memory to Filters, Fields and
 * Choices. Each of those keeps its own useState, so typing or pressing in one doesn't redraw the
 * others. Nothing chosen there is passed back up to Controls.
 */
import { Plus, TrendingUp } from "lucide-react";
import { useState } from "react";
import { LabelledNumber } from "~/ui/form/labelled-number";
import { Badge, type BadgeVariant } from "../badge";
import { Button, type ButtonProps } from "../button";
import { Calendar } from "../calendar";
import { Card, CardContent, CardDescription, CardHeader, CardTitle } from "../card";
import { Checkbox } from "../checkbox";
import { ChoiceBar } from "../choice-bar";
import { ChoiceChip } from "../choice-chip";
import { DropZone } from "../drop-zone";
import { Input } from "../input";
import { Label } from "../label";
import { Progress } from "../progress";
import { RadioGroup, RadioGroupItem } from "../radio-group";
import { SearchField } from "../search-field";
import { Slider } from "../slider";
import { StateBadge } from "../state-badge";
import { Switch } from "../switch";
import { Tabs, TabsContent, TabsList, TabsTrigger } from "../tabs";
import { Textarea } from "../textarea";
import { UploadButton } from "../upload-button";
import { AlertForm } from "./alert-form";
import { Row, Section } from "./section";

/**
 * The const assertion keeps these as literal types, so StateBadge takes each one without a cast
 * and a misspelled name fails the type check. The lists made with split are plain strings and
 * don't have that protection.
 */
const states = ["waiting", "running", "won", "lost", "even", "withdrawn"] as const;
/**
 * Each name is variant, key and caption at once, and is drawn twice, enabled and disabled. Because
 * split returns string[], the use needs a cast, so a variant renamed in the kit must be changed
 * here by hand.
 */
const buttons = "default destructive outline secondary ghost link buy sell premium glass".split(" ");
/**
 * The two icon sizes are written out below instead, since their buttons hold no text and need an
 * aria-label.
 */
const sizes = "sm default lg xl".split(" ");
/**
 * Drawn once straight on the page and once inside a Card, which shows the colours against both
 * backgrounds. Keep single spaces between names: a double one would yield an empty variant.
 */
const badges =
  "default secondary outline muted premium buy sell destructive low medium high success warning forex crypto stocks commodities indices".split(
    " ",
  );

/**
 * Dates is a const declared further down, which works because this body runs only at render, after
 * the module has loaded. The drop zone and the upload button get handlers that do nothing, so a
 * chosen file goes nowhere.
 */
export const Controls = () => (
  <>
    <Section title="Buttons">
      <Row>
        {buttons.map((variant) => (
          <Button key={variant} variant={variant as ButtonProps["variant"]}>
            {variant}
          </Button>
        ))}
      </Row>
      <Row>
        {buttons.map((variant) => (
          <Button key={variant} variant={variant as ButtonProps["variant"]} disabled>
            {variant}
          </Button>
        ))}
      </Row>
      <Row>
        {sizes.map((size) => (
          <Button key={size} size={size as ButtonProps["size"]}>
            <TrendingUp aria-hidden /> {size}
          </Button>
        ))}
        <Button size="icon" variant="outline" aria-label="Add">
          <Plus />
        </Button>
        <Button size="icon-sm" variant="outline" aria-label="Add small">
          <Plus />
        </Button>
      </Row>
    </Section>
    <Section title="Badges">
      <Row>
        {badges.map((variant) => (
          <Badge key={variant} variant={variant as BadgeVariant}>
            {variant}
          </Badge>
        ))}
      </Row>
      <Card>
        <CardContent className="p-3">
          <Row>
            {badges.map((variant) => (
              <Badge key={variant} variant={variant as BadgeVariant}>
                {variant}
              </Badge>
            ))}
          </Row>
        </CardContent>
      </Card>
    </Section>
    <Section title="State of a signal, and what is chosen">
      <Row>
        {states.map((state) => (
          <StateBadge key={state} state={state}>
            {state}
          </StateBadge>
        ))}
      </Row>
      <Filters />
    </Section>
    <Section title="Form">
      <AlertForm />
    </Section>
    <Section title="Fields and choices">
      <div className="grid gap-4 md:grid-cols-2 lg:grid-cols-3">
        <Fields />
        <Choices />
        <Dates />
      </div>
      <DropZone accept="image/*" onChoose={() => {}} onDrop={() => {}}>
        Drop an image here or browse
      </DropZone>
      <UploadButton name="Upload a picture" accept="image/*" isBusy={false} onChoose={() => {}}>
        Upload
      </UploadButton>
    </Section>
  </>
);

/**
 * The chips are independent of each other, so none, some or all can be chosen. The last chip
 * stands outside the map because it alone has an icon, but it shares the same list.
 */
function Filters() {
  const [chosen, setChosen] = useState(["Forex"]);
  // Removes a name that is in the list and appends one that isn't, so no name occurs twice. From
  // ["Forex"], pressing Crypto gives ["Forex", "Crypto"], and pressing Forex then leaves
  // ["Crypto"]. Both branches build a new array, because React skips the redraw when it gets the
  // same one back.
  const press = (name: string) =>
    setChosen(chosen.includes(name) ? chosen.filter((one) => one !== name) : [...chosen, name]);
  return (
    <Row>
      {["Forex", "Crypto", "Stocks"].map((name) => (
        <ChoiceChip key={name} isChosen={chosen.includes(name)} onClick={() => press(name)}>
          {name}
        </ChoiceChip>
      ))}
      <ChoiceChip isChosen={chosen.includes("Rising")} icon={TrendingUp} onClick={() => press("Rising")}>
        Rising
      </ChoiceChip>
    </Row>
  );
}

/**
 * Only the search and the balance are held in state. The other fields start from a defaultValue or
 * a placeholder and leave what is typed to the browser. Each Label finds its field by id, so an id
 * here must not occur elsewhere on the gallery page.
 */
function Fields() {
  const [search, setSearch] = useState("");
  // Kept as text, not as a number, so an empty field stays distinct from 0.
  const [balance, setBalance] = useState("");
  // A date input takes its value only as year-month-day, whatever form the browser displays; any
  // other form would leave it empty. The file input and the text area have no visible label, hence
  // their aria-label.
  return (
    <Card>
      <CardHeader>
        <CardTitle>New signal</CardTitle>
        <CardDescription>All fields are checked before publishing.</CardDescription>
      </CardHeader>
      <CardContent className="space-y-3">
        <div className="space-y-1.5">
          <Label htmlFor="entry">Entry price</Label>
          <Input id="entry" placeholder="1.08450" inputMode="decimal" />
        </div>
        <div className="space-y-1.5">
          <Label htmlFor="stop">Stop loss</Label>
          <Input id="stop" defaultValue="1.08120" />
        </div>
        <div className="space-y-1.5">
          <Label htmlFor="locked">Instrument</Label>
          <Input id="locked" defaultValue="EUR/USD" disabled />
        </div>
        <div className="space-y-1.5">
          <Label htmlFor="day">Day</Label>
          <Input id="day" type="date" defaultValue="2025-03-14" />
        </div>
        <SearchField name="Search signals" placeholder="Search signals..." value={search} onChange={setSearch} />
        <LabelledNumber label="Account balance ($)" placeholder="10 000,50" value={balance} onChange={setBalance} />
        <Input type="file" aria-label="Chart picture" />
        <Textarea aria-label="Analysis" placeholder="Why this trade?" />
      </CardContent>
    </Card>
  );
}

/**
 * One boolean drives eight controls: two checkboxes and two switches, drawn first enabled and then
 * disabled. That puts each in its on and off look in both conditions. The flag is part of the id,
 * as in "afalse" and "atrue", so that a label reaches the control of its own group.
 */
function Choices() {
  // The first of each pair shows this value and the second its opposite. Ticking "Stop reached"
  // passes true, which is stored as false, so "Target reached" loses its tick, in the disabled
  // group too.
  const [on, setOn] = useState(true);
  // The slider's value is a list, so even a single number sits in an array.
  const [share, setShare] = useState([30]);
  // Must equal the first entry of one of the option pairs below, here "month", not its caption
  // "Month".
  const [range, setRange] = useState("month");
  // The risk and the tabs start from a defaultValue and need no state here. "drafts" has no
  // content because its trigger is disabled.
  return (
    <Card>
      <CardHeader>
        <CardTitle>Alerts</CardTitle>
      </CardHeader>
      <CardContent className="space-y-4">
        {[false, true].map((disabled) => (
          <div key={String(disabled)} className="space-y-3">
            <div className="flex items-center gap-2">
              <Checkbox id={`a${disabled}`} checked={on} onCheckedChange={setOn} disabled={disabled} />
              <Label htmlFor={`a${disabled}`}>Target reached</Label>
            </div>
            <div className="flex items-center gap-2">
              <Checkbox id={`b${disabled}`} checked={!on} onCheckedChange={(v) => setOn(!v)} disabled={disabled} />
              <Label htmlFor={`b${disabled}`}>Stop reached</Label>
            </div>
            <div className="flex items-center gap-2">
              <Switch id={`c${disabled}`} checked={on} onCheckedChange={setOn} disabled={disabled} />
              <Label htmlFor={`c${disabled}`}>Push messages</Label>
            </div>
            <div className="flex items-center gap-2">
              <Switch id={`d${disabled}`} checked={!on} onCheckedChange={(v) => setOn(!v)} disabled={disabled} />
              <Label htmlFor={`d${disabled}`}>Mails</Label>
            </div>
          </div>
        ))}
        <RadioGroup defaultValue="medium" aria-label="Risk">
          {["low", "medium", "high"].map((risk) => (
            <div key={risk} className="flex items-center gap-2">
              <RadioGroupItem value={risk} id={risk} disabled={risk === "high"} />
              <Label htmlFor={risk}>{risk}</Label>
            </div>
          ))}
        </RadioGroup>
        <ChoiceBar
          name="Range"
          value={range}
          onChange={setRange}
          options={[
            ["week", "Week"],
            ["month", "Month"],
            ["year", "Year"],
          ]}
        />
        <Progress value={40} aria-label="Profile complete" />
        <Slider value={share} onValueChange={setShare} aria-label="Share at risk" />
        <Tabs defaultValue="open">
          <TabsList aria-label="Signals">
            <TabsTrigger value="open">Open</TabsTrigger>
            <TabsTrigger value="closed">Closed</TabsTrigger>
            <TabsTrigger value="drafts" disabled>
              Drafts
            </TabsTrigger>
          </TabsList>
          <TabsContent value="open" className="text-xs text-muted-foreground">
            Three signals wait for their entry.
          </TabsContent>
          <TabsContent value="closed" className="text-xs text-muted-foreground">
            Nothing closed today.
          </TabsContent>
        </Tabs>
      </CardContent>
    </Card>
  );
}

/**
 * Months count from zero in Date, so 2 is March and march(14) is 14 March 2025 at local midnight.
 * Fixed days keep the calendars looking the same whenever the page is opened.
 */
const march = (day: number) => new Date(2025, 2, day);

/**
 * The first calendar marks 11 to 20 March with today on the 24th, outside the range. The second
 * has the 14th selected, today on the 12th and earlier days disabled: the 11th is less than
 * march(12), while the 12th at midnight is equal to it and stays open to choice.
 */
const Dates = () => (
  <Card className="flex flex-col">
    <Calendar mode="range" selected={{ from: march(11), to: march(20) }} defaultMonth={march(1)} today={march(24)} />
    <Calendar
      mode="single"
      selected={march(14)}
      defaultMonth={march(1)}
      today={march(12)}
      disabled={(day) => day < march(12)}
    />
  </Card>
);
