import type { LocalizedText } from '../../base/languages';
import type { BoardNode } from '../board/types';
import type { BlockOperation, PlainRecord, PlainValue } from '../graph/operation';
import type { BuiltInBlockId } from './titles';

/** A function block that an element can carry: its parameters, and how a run computes its result. */
export interface BlockDefinition {
  /** Also the `type` of the operations that run it. */
  id: string;
  title: LocalizedText;
  /** One character, used as the symbol of new elements with this block. */
  symbol: string;
  fields: readonly BlockField[];
  /** Throws an error with a short code. */
  run(operation: BlockOperation, context: BlockContext): BlockResult;
  /** Runs only when started by a person, never after a previous block. */
  manual?: boolean;
  /** A task for the page before the run; its result is passed as `hostResult`. */
  host?: 'camera' | 'microphone' | 'export' | 'share';
  /** Output ports that connections can choose from; without them there is only "out". */
  ports?: readonly string[];
}

/** A block as its file defines it; the registry adds id and title. */
export type BlockBehaviour = Omit<BlockDefinition, 'id' | 'title'>;

/** Some of the built-in blocks. A new one begins with its title, which brings its id. */
export type BlockBehaviours = { readonly [id in BuiltInBlockId]?: BlockBehaviour };

/** A parameter. `initial` is its value in new operations. */
export type BlockField = { key: string; label: LocalizedText } & (
  | { kind: 'number'; initial: number | null; min: number; max: number }
  | { kind: 'text' | 'file'; initial: string }
  | { kind: 'choice'; initial: string; options: readonly string[] }
  | { kind: 'boolean'; initial: boolean }
);

export interface BlockContext {
  /** Milliseconds since 1970. */
  now: number;
  /** The element with the block. */
  node: BoardNode;
  inputs: readonly BlockInput[];
  /** "run", or an action of the timer controls: "start", "pause", "reset". */
  action: string;
  hostResult?: unknown;
}

/** The value that a connection passes to a block. */
export interface BlockInput {
  /** Id of the source element, like `label` and `status`. */
  id: string;
  label: string;
  status: BoardNode['status'];
  value: PlainValue;
  /** False while the previous block has no value at this port. */
  known: boolean;
}

export interface BlockResult {
  out: PlainValue;
  /** Further outputs by port name. */
  outputs?: PlainRecord;
  /** Replaces members of the operation's state. */
  state?: PlainRecord;
  /** Changes to the element. */
  node?: Partial<BoardNode>;
  /** Connections to create. */
  links?: readonly BlockLink[];
  /** Defaults to "computed". */
  basis?: BlockOperation['basis'];
}

/** A connection between two elements of the board. */
export type BlockLink = { readonly from: string; readonly to: string };
