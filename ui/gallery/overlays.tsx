/*
 * Shows the parts that open above the page: dialogs, a popover, a tooltip, a menu and selects.
 * Each is closed at first and opens from its own trigger, and no open state is held here, so the
 * components look after it themselves. The texts and values are fixed samples, and no choice made
 * in one overlay reaches another. The tooltip relies on the TooltipProvider that the gallery's
 * entry puts around the sections.
 */
import { LogOut, Settings, User } from "lucide-react";
import {
  AlertDialog,
  AlertDialogAction,
  AlertDialogCancel,
  AlertDialogContent,
  AlertDialogDescription,
  AlertDialogFooter,
  AlertDialogHeader,
  AlertDialogTitle,
  AlertDialogTrigger,
} from "../alert-dialog";
import { Button } from "../button";
import {
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  DialogTrigger,
} from "../dialog";
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuLabel,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from "../dropdown-menu";
import { Input } from "../input";
import { Label } from "../label";
import { Popover, PopoverContent, PopoverTrigger } from "../popover";
import { Select, SelectContent, SelectGroup, SelectItem, SelectLabel, SelectTrigger, SelectValue } from "../select";
import { Tooltip, TooltipContent, TooltipTrigger } from "../tooltip";
import { Row, Section } from "./section";

/**
 * Each string is key, value and caption of its item. Both lists end up in the same Select, so a
 * name must be unique across the two, not just within its own group: the value alone tells which
 * item is chosen.
 */
const pairs = "EUR/USD GBP/USD USD/JPY AUD/USD USD/CAD USD/CHF NZD/USD EUR/GBP EUR/JPY GBP/JPY".split(" ");
/**
 * With the ten pairs above, this makes twenty items under two headings, a long list to try
 * scrolling and keyboard use on.
 */
const coins = "BTC/USD ETH/USD SOL/USD XRP/USD ADA/USD DOGE/USD AVAX/USD LINK/USD DOT/USD LTC/USD".split(" ");

/**
 * With asChild a trigger hands its behaviour to the Button inside it; without it, one button
 * element would be nested in another. The dialogs carry a title and a description, which screen
 * readers announce on opening. The three selects differ on purpose: the first has no value and
 * shows its placeholder, the second starts at "day" and so reads "Today", with one item disabled,
 * and the third is disabled as a whole but still shows "All providers". Their triggers have no
 * visible label, so the aria-label names them.
 */
export const Overlays = () => (
  <Section title="Over the page">
    <Row>
      <Dialog>
        <DialogTrigger asChild>
          <Button variant="outline">Dialog</Button>
        </DialogTrigger>
        <DialogContent>
          <DialogHeader>
            <DialogTitle>Close EUR/USD</DialogTitle>
            <DialogDescription>Followers are told at once, with the exit price and the result.</DialogDescription>
          </DialogHeader>
          <div className="space-y-1.5">
            <Label htmlFor="exit">Exit price</Label>
            <Input id="exit" defaultValue="1.08915" />
          </div>
          <DialogFooter>
            <Button variant="outline">Not yet</Button>
            <Button>Close signal</Button>
          </DialogFooter>
        </DialogContent>
      </Dialog>
      <AlertDialog>
        <AlertDialogTrigger asChild>
          <Button variant="outline">Alert dialog</Button>
        </AlertDialogTrigger>
        <AlertDialogContent>
          <AlertDialogHeader>
            <AlertDialogTitle>Delete this signal?</AlertDialogTitle>
            <AlertDialogDescription>It disappears from your record and can't be brought back.</AlertDialogDescription>
          </AlertDialogHeader>
          <AlertDialogFooter>
            <AlertDialogCancel>Keep it</AlertDialogCancel>
            <AlertDialogAction variant="destructive">Delete</AlertDialogAction>
          </AlertDialogFooter>
        </AlertDialogContent>
      </AlertDialog>
      <Popover>
        <PopoverTrigger asChild>
          <Button variant="outline">Popover</Button>
        </PopoverTrigger>
        <PopoverContent align="start" aria-label="Lot size">
          <p className="text-xs">0.42 lots risk 1 % of your balance at this stop.</p>
        </PopoverContent>
      </Popover>
      <Tooltip>
        <TooltipTrigger asChild>
          <Button variant="outline">Tooltip</Button>
        </TooltipTrigger>
        <TooltipContent side="top">Reward for each unit of risk</TooltipContent>
      </Tooltip>
      <DropdownMenu>
        <DropdownMenuTrigger asChild>
          <Button variant="outline">Menu</Button>
        </DropdownMenuTrigger>
        <DropdownMenuContent align="end" className="w-44">
          <DropdownMenuLabel>Mara Lind</DropdownMenuLabel>
          <DropdownMenuSeparator />
          <DropdownMenuItem>
            <User aria-hidden /> Profile
          </DropdownMenuItem>
          <DropdownMenuItem disabled>
            <Settings aria-hidden /> Settings
          </DropdownMenuItem>
          <DropdownMenuSeparator />
          <DropdownMenuItem>
            <LogOut aria-hidden /> Sign out
          </DropdownMenuItem>
        </DropdownMenuContent>
      </DropdownMenu>
    </Row>
    <div className="grid gap-3 sm:grid-cols-3">
      <Select>
        <SelectTrigger aria-label="Instrument">
          <SelectValue placeholder="Choose an instrument" />
        </SelectTrigger>
        <SelectContent>
          <SelectGroup>
            <SelectLabel>Forex</SelectLabel>
            {pairs.map((pair) => (
              <SelectItem key={pair} value={pair}>
                {pair}
              </SelectItem>
            ))}
          </SelectGroup>
          <SelectGroup>
            <SelectLabel>Crypto</SelectLabel>
            {coins.map((coin) => (
              <SelectItem key={coin} value={coin}>
                {coin}
              </SelectItem>
            ))}
          </SelectGroup>
        </SelectContent>
      </Select>
      <Select defaultValue="day">
        <SelectTrigger aria-label="Period">
          <SelectValue />
        </SelectTrigger>
        <SelectContent>
          <SelectItem value="day">Today</SelectItem>
          <SelectItem value="week">This week</SelectItem>
          <SelectItem value="year" disabled>
            This year
          </SelectItem>
        </SelectContent>
      </Select>
      <Select disabled defaultValue="all">
        <SelectTrigger aria-label="Provider">
          <SelectValue />
        </SelectTrigger>
        <SelectContent>
          <SelectItem value="all">All providers</SelectItem>
        </SelectContent>
      </Select>
    </div>
  </Section>
);
