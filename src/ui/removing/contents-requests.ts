import { createStore } from 'zustand/vanilla';
import type { OrderContents } from '../../model/removing/removed-orders';

export interface ContentsRequest {
  /** Of the first order. */
  name: string;
  count: number;
  answer(contents: OrderContents): void;
  onClose(): void;
}

/** The question that waits for an answer. The studio shows it. */
export const contentsRequests = createStore<{ open?: ContentsRequest | undefined }>(() => ({}));
