import {
  anything,
  isBoolean,
  listOf,
  oneOf,
  optional,
  type RulesFor,
  readFields,
  readIfValid,
  required,
  text,
} from '../../base/checks';
import { isReadableTime } from '../../base/dates';
import { asRecord, isPlainObject } from '../../base/json';
import { refuse } from '../../base/refuse';
import { isConnectionId, isLineId, isPeerName } from '../../model/lines/line-ids';
import { requestServerJson } from '../../shell/server/requests';
import { sendFromAccount } from '../../shell/server/session';
import type { MessengerLabel } from './messenger-texts';

/** A contact between the person and the author of a line. */
export interface LineConnection {
  id: string;
  status: 'pending' | 'accepted' | 'declined';
  /** "incoming" when the other side asked. */
  direction: string;
  peer?: ContactPeer;
  /** Where contact was asked for. Its line may have been removed since. */
  source: { elementId: string; blockId?: string; isRemoved?: boolean };
}

interface ContactPeer {
  displayName?: string;
  /** The title of their line. */
  title?: string;
  avatarUrl?: string;
  elementId?: string;
  blockId?: string;
}

export interface LineMessage {
  id: string;
  body: string;
  created_at: string;
  own: boolean;
}

/** How the person stands to the author of a line. */
export interface LineContactState {
  own: boolean;
  connection?: LineConnection;
}

const REFUSED = 'unavailable';
const line = optional(
  (value) => value === null || isLineId(value),
  REFUSED,
  (id: string | null) => id ?? undefined,
);

const PEER_RULES: RulesFor<ContactPeer> = {
  displayName: optional(text(500), REFUSED),
  title: optional(text(500), REFUSED),
  avatarUrl: optional(text(3000), REFUSED),
  elementId: line,
  blockId: line,
};
const SOURCE_RULES: RulesFor<LineConnection['source']> = {
  elementId: required(isLineId, REFUSED),
  blockId: line,
  isRemoved: optional(isBoolean, REFUSED),
};
const CONNECTION_RULES: RulesFor<LineConnection> = {
  id: required(isConnectionId, REFUSED),
  status: required(oneOf(['pending', 'accepted', 'declined']), REFUSED),
  direction: required(text(40), REFUSED),
  peer: optional(isPlainObject, REFUSED, (peer) => readFields(peer, PEER_RULES)),
  source: required(isPlainObject, REFUSED, (source) => readFields(source, SOURCE_RULES)),
};
const MESSAGE_RULES: RulesFor<LineMessage> = {
  id: required(text(100, 1), REFUSED),
  body: required(text(100_000), REFUSED),
  created_at: required(isReadableTime, REFUSED),
  own: required(isBoolean, REFUSED),
};

function readAll<T>(value: unknown, rules: RulesFor<T>): T[] {
  if (!listOf(anything, 10_000)(value)) return refuse(REFUSED);
  return (value as unknown[]).flatMap((record) => readIfValid(record, rules) ?? []);
}

/** A broken connection is an error of the server; `null` means that it is gone. */
const readConnection = (value: unknown): LineConnection | null => {
  if (value === undefined || value === null) return null;
  return isPlainObject(value) ? readFields(value, CONNECTION_RULES) : refuse(REFUSED);
};

/**
 * Asks about contacts, or changes them with a body. The message of an error is the server's error id, or "account" when
 * another account has signed in since: nothing is sent then.
 */
export async function requestContacts(query = '', body?: object, signal?: AbortSignal) {
  const path = `/api/line-contacts${query}`;
  const answer = body ? sendFromAccount(path, body, { signal }) : requestServerJson(path, 'GET', undefined, { signal });
  return asRecord(await answer);
}

const queryOf = (values: Readonly<Record<string, string | undefined>>): string => {
  const given = Object.entries(values).filter((entry): entry is [string, string] => !!entry[1]);
  return given.length > 0 ? `?${new URLSearchParams(given)}` : '';
};

const contactState = ({ own, connection }: Record<string, unknown>): LineContactState => ({
  own: own === true,
  connection: readConnection(connection) ?? undefined,
});

export const loadContact = async (elementId: string, blockId?: string, signal?: AbortSignal) =>
  contactState(await requestContacts(queryOf({ element: elementId, block: blockId }), undefined, signal));

export const askForContact = async (elementId: string, blockId?: string) =>
  contactState(await requestContacts('', { action: 'request', elementId, blockId }));

export async function loadConnections(before?: string, signal?: AbortSignal) {
  const answer = await requestContacts(queryOf({ before }), undefined, signal);
  return {
    connections: readAll(answer.connections, CONNECTION_RULES),
    /** The cursor of the next older page. */
    next: typeof answer.next === 'string' ? answer.next : undefined,
  };
}

/** The newest messages of a connection, or those before a message; the oldest first. */
export async function loadThread(connection: string, before?: string, signal?: AbortSignal) {
  const answer = await requestContacts(queryOf({ connection, before }), undefined, signal);
  return {
    connection: readConnection(answer.connection),
    messages: readAll(answer.messages, MESSAGE_RULES),
    more: answer.more === true,
  };
}

/** Answers a request, or ends a contact by blocking the other side; then `null` comes back. */
export const answerContact = async (action: 'accept' | 'decline' | 'block', connectionId: string) =>
  readConnection((await requestContacts('', { action, connectionId })).connection);

export async function sendMessage(connectionId: string, id: string, body: string): Promise<LineMessage> {
  const { message } = await requestContacts('', { action: 'send', connectionId, id, body });
  return isPlainObject(message) ? readFields(message, MESSAGE_RULES) : refuse(REFUSED);
}

export function messengerUrl(
  kind: 'lines' | 'direct',
  { connection, peer, returnTo }: { connection?: string; peer?: string; returnTo?: string } = {},
): string {
  const query = new URLSearchParams();
  if (kind === 'direct') {
    if (isPeerName(peer)) query.set('peer', peer);
  } else if (isConnectionId(connection)) query.set('connection', connection);
  else query.set('view', 'lines');
  if (returnTo) query.set('return_to', returnTo);
  return query.size > 0 ? `/messenger?${query}` : '/messenger';
}

export function connectionStatusLabel({ status, direction }: LineConnection): MessengerLabel {
  if (status !== 'pending') return status;
  return direction === 'incoming' ? 'pendingIn' : 'sent';
}

export const peerDisplayName = ({ peer }: LineConnection): string | undefined => peer?.displayName || peer?.title;

/** The messages of both lists, once each and in order. Those of the second replace those of the first. */
export function mergeMessages(first: readonly LineMessage[], second: readonly LineMessage[]): readonly LineMessage[] {
  const byId = new Map([...first, ...second].map((message) => [message.id, message]));
  return [...byId.values()].sort((one, other) => (messageCursor(one) < messageCursor(other) ? -1 : 1));
}

/** Names a message, to ask for those before it. */
export const messageCursor = ({ created_at, id }: LineMessage): string => `${created_at}|${id}`;
