import { errorCode, ModelError } from '../../base/refuse';
import type { SHARE_DIALOG_TEXTS } from '../../content/texts/sharing/share-dialog-texts';
import type { PreparedShare } from './protocol';

type ShareMessage = keyof typeof SHARE_DIALOG_TEXTS;

/** What the dialog shows. It begins with preparing the work. */
export interface ShareState {
  isBusy: boolean;
  prepared?: PreparedShare;
  /** The server offers signing in with e-mail and password. */
  offersMail: boolean;
  isRegistering: boolean;
  /** The person was sent to the approval page. */
  isWaiting: boolean;
  message?: ShareMessage;
  /** The address of the published work. */
  link?: string;
}

export const PREPARING: ShareState = { isBusy: true, offersMail: false, isRegistering: false, isWaiting: false };

export type ShareEvent =
  | { type: 'prepared'; prepared: PreparedShare }
  | { type: 'session'; offersMail: boolean }
  | { type: 'send' | 'wait' | 'no-token' | 'choose' }
  | { type: 'register'; isRegistering: boolean }
  | { type: 'failed'; error: unknown }
  | { type: 'published'; link: string };

export function shareReducer(state: ShareState, event: ShareEvent): ShareState {
  switch (event.type) {
    case 'prepared':
      return { ...state, prepared: event.prepared };
    case 'session':
      return { ...state, offersMail: event.offersMail };
    case 'send':
      return { ...state, isBusy: true, message: undefined };
    // Nothing has allowed publishing yet: the person chooses a way.
    case 'choose':
      return { ...state, isBusy: false };
    case 'wait':
      return { ...state, isWaiting: true, message: undefined };
    case 'register':
      return { ...state, isRegistering: event.isRegistering, message: undefined };
    case 'no-token':
      return { ...state, isBusy: false, isRegistering: false, message: 'noToken' };
    case 'failed':
      return { ...state, isBusy: false, isWaiting: false, message: messageOf(event.error) };
    case 'published':
      return { ...state, isBusy: false, isWaiting: false, message: undefined, link: event.link };
  }
}

const MESSAGES: Readonly<Record<string, ShareMessage>> = {
  size: 'tooLarge',
  picture: 'picture',
  fault: 'fault',
  invalid: 'notTaken',
  rate: 'tooMany',
  credentials: 'refused',
  identity: 'refused',
};

const messageOf = (error: unknown): ShareMessage =>
  (error instanceof ModelError && MESSAGES[errorCode(error)]) || 'unavailable';

/** Whether the person's approval may still arrive after the error. */
export const isTemporary = (error: unknown): boolean =>
  !(error instanceof ModelError) || errorCode(error) === 'unavailable';
