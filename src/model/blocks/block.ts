import type { LocalizedText } from '../../base/languages';
import type { BoardNode } from '../board/types';
import type { BlockOperation, PlainRecord, PlainValue } from '../graph/operation';

/** A small machine that an element can carry: what a person sets on it, and what one run makes of that. */
export interface BlockDefinition {
  /** Also the `type` of the operations that run it. */
  id: string;
  title: LocalizedText;
  /** One character; an element made for the block takes it as its own. */
  symbol: string;
  fields: readonly BlockField[];
  /** Refuses with a short code. */
  run(operation: BlockOperation, context: BlockContext): BlockResult;
  /** Runs only when a person starts it, never because something before it has run. */
  manual?: boolean;
  /** What the page has to do first; its answer comes as `hostResult`. */
  host?: 'camera' | 'microphone' | 'export' | 'share';
  /** Outputs to choose from when something is connected behind the block; without them there is only "out". */
  ports?: readonly string[];
}

/** What a family of blocks says about each of its own; the registry adds the rest. */
export type BlockBehaviour = Omit<BlockDefinition, 'id' | 'title'>;

/** One parameter. `initial` is what a new operation gets. */
export type BlockField = { key: string; label: LocalizedText } & (
  | { kind: 'number'; initial: number | null; min: number; max: number }
  | { kind: 'text' | 'file'; initial: string }
  | { kind: 'choice'; initial: string; options: readonly string[] }
  | { kind: 'boolean'; initial: boolean }
);

export interface BlockContext {
  /** Milliseconds since 1970. */
  now: number;
  /** The element that carries the block. */
  node: BoardNode;
  inputs: readonly BlockInput[];
  /** "run", or what the controls of a timer ask for: "start", "pause", "reset". */
  action: string;
  hostResult?: unknown;
}

/** What one connection brings to a block. */
export interface BlockInput {
  /** Of the element it comes from, like `label` and `status`. */
  id: string;
  label: string;
  status: BoardNode['status'];
  value: PlainValue;
  /** False while the block before it has nothing to hand on at this port. */
  known: boolean;
}

export interface BlockResult {
  out: PlainValue;
  /** Further outputs by the name of their port. */
  outputs?: PlainRecord;
  /** Members that replace those of the operation's state. */
  state?: PlainRecord;
  /** What changes on the element. */
  node?: Partial<BoardNode>;
  /** Connections to make. */
  links?: readonly BlockLink[];
  /** "computed" when absent. */
  basis?: BlockOperation['basis'];
}

/** From one element of the board to another. */
export type BlockLink = { readonly from: string; readonly to: string };
