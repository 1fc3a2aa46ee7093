import { ownValue } from '../../base/lookup';
import { westernDigits } from '../../base/text';
import { httpUrlOrEmpty } from '../../base/web-address';
import { MAGAZINE_PDF_PATH } from '../../content/library/magazine';
import type { BoardAsset, BoardDocument } from '../board/types';
import { describeElement } from '../edit/describe-element';
import { findElement } from '../edit/element-index';
import { mediumAt } from '../files/medium-at';
import { volumeForUrl } from '../pictures/covers';
import { isMagazineSource } from '../pictures/magazine';
import type { ElementRef } from '../records/element-ref';
import type { SourceMedium } from '../records/source-order';
import type { SourceOrderEntry } from './source-orders';

/** The original of a fact, and the position in it. */
export interface SourceOriginal {
  ref: ElementRef;
  title: string;
  url: string;
  mime: string;
  medium: SourceMedium;
  /** The original is a file in the project. */
  local: boolean;
  asset?: BoardAsset;
  pdf: boolean;
  page?: number;
  second?: number;
}

/** Returns nothing when the original, the cited version or its file is gone. */
export function openSourceOriginal(
  root: BoardDocument,
  { data, original: ref, version }: SourceOrderEntry,
): SourceOriginal | undefined {
  if (data.kind !== 'fact' || !ref || !findElement(root, ref)) return undefined;
  const { node, board, asset: current, standard } = describeElement(root, ref);
  const cited = standard.versions?.find(({ id }) => id === version);
  const citedFile = cited?.assetId === undefined ? undefined : ownValue(board.assets, cited.assetId);
  if (version !== undefined && (!cited || (cited.assetId !== undefined && !citedFile))) return undefined;

  const asset = citedFile ?? current;
  const { locator, medium } = data;
  const address = httpUrlOrEmpty(node.url) || httpUrlOrEmpty(standard.sourceURI);
  const found = asset?.src ?? appPath(node.source, address) ?? address;
  if (!found) return undefined;
  const url = !asset && medium === 'website' && /^#\S+$/.test(locator) ? found.replace(/#.*$/, '') + locator : found;
  return {
    ref,
    title: asset?.name ?? node.text,
    url,
    mime: asset?.mime ?? '',
    medium,
    local: asset !== undefined,
    asset,
    pdf: asset ? asset.mime === 'application/pdf' : mediumAt(url) === 'pdf',
    page: pageIn(locator, url),
    second: secondIn(locator),
  };
}

/** The magazine and the volumes of the library are packaged with the app. */
const appPath = (source: string, address: string): string | undefined =>
  isMagazineSource(source, address) ? MAGAZINE_PDF_PATH : volumeForUrl(address)?.url;

const PAGE = /(?:^|\s)(?:seite|page|página|pág\.?|sayfa|صفحة|[sp]\.?)\s*(\d+)/iu;

function pageIn(locator: string, url: string): number | undefined {
  const text = westernDigits(locator).trim();
  const page = Number(PAGE.exec(text)?.[1] ?? /^\d+$/.exec(text)?.[0] ?? /#page=(\d+)/.exec(url)?.[1]);
  return page > 0 ? page : undefined;
}

/** Times look like 4:05 or 1:02:03; a range such as 4:05–4:30 begins with one. */
const TIME = /(?:^|\s)(?:(\d{1,3}):)?(\d{1,3}):([0-5]\d)(?=$|[\s–—-])/;

function secondIn(locator: string): number | undefined {
  const [time, hours = 0, minutes, seconds] = TIME.exec(westernDigits(locator)) ?? [];
  return time === undefined ? undefined : Number(hours) * 3600 + Number(minutes) * 60 + Number(seconds);
}
