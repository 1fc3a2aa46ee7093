import { isPlainObject } from '../../base/json';
import { type Locale, type LocalizedText, localizedText, textForLocale } from '../../base/languages';
import { ownValue } from '../../base/lookup';
import { errorCode, refuse } from '../../base/refuse';
import { readSitePath } from '../../base/web-address';
import {
  NO_ANSWER,
  OTHER_ACCOUNT,
  PICTURE_REFUSED,
  SERVER_FAULT,
  TOO_MANY_TRIES,
} from '../../content/texts/sharing/server-answers';
import { readAnswerText } from './read-limited';
import { shareOrigin } from './share-origin';

const LONGEST_WAIT = 12_000;

export interface RequestLimits {
  signal?: AbortSignal | null;
  /** Milliseconds until the request is given up, the reading of its answer included. */
  longestWait?: number;
}

/** A signal that aborts with the given one, or when the time is up. */
export function limitedSignal({ signal, longestWait = LONGEST_WAIT }: RequestLimits): AbortSignal {
  const limit = AbortSignal.timeout(longestWait);
  return signal ? AbortSignal.any([signal, limit]) : limit;
}

/**
 * Sends a request and returns the parsed response. The message of an error is a key of `SERVER_ERROR_TEXTS` or another
 * short id from the server; an aborted request counts as "unavailable".
 */
export async function requestServerJson(
  path: string,
  method = 'GET',
  body?: object,
  limits: RequestLimits = {},
): Promise<unknown> {
  const address = readSitePath(path, shareOrigin()) ?? refuse('invalid');
  const signal = limitedSignal(limits);
  const { status, text } = await send(address, { method, signal, credentials: 'include', ...jsonBody(body) });
  const answer = parseAnswer(text);
  if (status >= 200 && status < 300) return answer === UNREADABLE ? refuse('unavailable') : answer;
  return refuse(errorIdOf(answer) ?? ERROR_BY_STATUS[status] ?? (status < 500 ? 'invalid' : 'unavailable'));
}

const jsonBody = (body?: object): RequestInit =>
  body ? { body: JSON.stringify(body), headers: { 'content-type': 'application/json' } } : {};

async function send(address: URL, request: RequestInit) {
  try {
    const response = await fetch(address, request);
    return { status: response.status, text: await readAnswerText(response) };
  } catch {
    return refuse('unavailable');
  }
}

const UNREADABLE = Symbol('unreadable');

/** Some requests have an empty response. */
function parseAnswer(text: string): unknown {
  try {
    return text ? JSON.parse(text) : undefined;
  } catch {
    return UNREADABLE;
  }
}

const ERROR_BY_STATUS: Readonly<Record<number, string>> = {
  401: 'auth',
  404: 'notfound',
  408: 'unavailable',
  410: 'notfound',
  429: 'unavailable',
};

function errorIdOf(answer: unknown): string | undefined {
  const id = isPlainObject(answer) ? answer.error : undefined;
  return typeof id === 'string' && /^[a-z][a-z0-9-]{1,39}$/.test(id) ? id : undefined;
}

const SERVER_ERROR_TEXTS = {
  auth: localizedText(
    'Melde dich an, um weiterzumachen.',
    'Sign in to continue.',
    'Connecte-toi pour continuer.',
    'سجّل الدخول للمتابعة.',
    'Devam etmek için giriş yap.',
    'Inicia sesión para continuar.',
  ),
  account: OTHER_ACCOUNT,
  terms: localizedText(
    'Stimme zuerst den aktuellen Nutzungsregeln zu.',
    'Accept the current terms first.',
    'Accepte d’abord les conditions actuelles.',
    'وافق أولًا على شروط الاستخدام الحالية.',
    'Önce güncel kullanım koşullarını kabul et.',
    'Acepta primero las condiciones actuales.',
  ),
  forbidden: localizedText(
    'Das darfst du hier nicht.',
    'You aren’t allowed to do this here.',
    'Tu n’as pas le droit de faire cela ici.',
    'لا يُسمح لك بذلك هنا.',
    'Burada bunu yapamazsın.',
    'Aquí no puedes hacer eso.',
  ),
  size: localizedText(
    'Das ist zu groß für den Server.',
    'This is too large for the server.',
    'C’est trop volumineux pour le serveur.',
    'هذا أكبر مما يقبله الخادم.',
    'Bu, sunucu için çok büyük.',
    'Esto es demasiado grande para el servidor.',
  ),
  picture: PICTURE_REFUSED,
  rate: TOO_MANY_TRIES,
  notfound: localizedText(
    'Das gibt es nicht mehr.',
    'This no longer exists.',
    'Cela n’existe plus.',
    'لم يعد هذا موجودًا.',
    'Bu artık yok.',
    'Esto ya no existe.',
  ),
  unavailable: NO_ANSWER,
  fault: SERVER_FAULT,
  invalid: localizedText(
    'Der Server hat das nicht angenommen. Prüfe deine Angaben.',
    'The server didn’t accept this. Check what you entered.',
    'Le serveur a refusé cette demande. Vérifie ta saisie.',
    'لم يقبل الخادم هذا الطلب. تحقّق مما أدخلته.',
    'Sunucu bunu kabul etmedi. Girdiğin bilgileri kontrol et.',
    'El servidor no lo ha aceptado. Revisa los datos.',
  ),
};

export function serverErrorText(error: unknown, locale: Locale): string {
  const id = error instanceof Error ? errorCode(error) : 'unavailable';
  return textForLocale(ownValue<LocalizedText>(SERVER_ERROR_TEXTS, id) ?? SERVER_ERROR_TEXTS.invalid, locale);
}
