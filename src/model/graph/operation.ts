import type { FunctionTemplateKey } from '../../content/function-templates';
import type { TimeUnit } from './time-model';

/** What function blocks take, keep and give: small JSON values. */
export type PlainValue = null | boolean | number | string | readonly PlainValue[] | PlainRecord;
export type PlainRecord = { readonly [name: string]: PlainValue };

/** The stored state of a function block that runs on an element. */
export interface BlockOperation {
  version: 1;
  /** Id of the block. */
  type: string;
  params: PlainRecord;
  state: PlainRecord;
  outputs: PlainRecord;
  error?: string;
  at?: string;
  basis?: 'reported' | 'computed' | 'snapshot' | 'simulation';
  runs?: number;
}

/** Ties a function template to project variables, slot by slot. */
export interface FunctionBlockBinding {
  version: 1;
  /** Id of the block's graph node. */
  id: string;
  template: FunctionTemplateKey;
  /** Slot name to variable id. */
  slots: Readonly<Record<string, string>>;
  timeOrigin: number;
  clockUnit: TimeUnit;
  order: string;
  edge: string;
}
