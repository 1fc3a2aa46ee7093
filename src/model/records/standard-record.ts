import type { StandardOrderKey } from '../../content/standard-orders';
import type { Day, Instant } from '../board/types';

/** What the standard orders know about one element. */
export interface StandardRecord {
  favorite?: boolean;
  /** Left out of every list unless archived elements are asked for. */
  archived?: boolean;
  /** Waiting for someone else. */
  waiting?: boolean;
  /** Chosen by the person, beside those that follow from the element itself. */
  categories?: readonly StandardOrderKey[];
  createdAt?: Instant;
  updatedAt?: Instant;
  lastCompletedAt?: Instant;
  recurrence?: Recurrence;
  completionCount?: number;
  goal?: string;
  milestones?: readonly StandardMilestone[];
  contact?: ContactFacet;
  message?: MessageFacet;
  finance?: FinanceFacet;
  inventory?: InventoryFacet;
  place?: PlaceFacet;
}

export const RECURRENCES = ['none', 'daily', 'weekly', 'monthly'] as const;
export type Recurrence = (typeof RECURRENCES)[number];

export interface StandardMilestone {
  id: string;
  title: string;
  done: boolean;
}

export interface ContactFacet {
  email?: string;
  phone?: string;
  organization?: string;
}

export interface MessageFacet {
  contact?: string;
  channel?: string;
  direction?: 'incoming' | 'outgoing';
  read?: boolean;
}

export interface FinanceFacet {
  /** Three capital letters. */
  currency?: string;
  amount?: number;
  budget?: number;
  direction?: 'income' | 'expense';
  paid?: boolean;
}

export interface InventoryFacet {
  serial?: string;
  loanTo?: string;
  purchased?: Day;
  warranty?: Day;
  maintenance?: Day;
}

export interface PlaceFacet {
  address?: string;
  latitude?: number;
  longitude?: number;
  visited?: boolean;
}
