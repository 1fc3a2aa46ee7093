import type { MouseEvent } from 'react';
import { type LineReference, lineUrl } from '../../../model/lines/line-reference';
import { useLocale } from '../../../shell/language/locale';
import { Icon } from '../../../ui/icons/icon';
import { MotifIcon } from '../../../ui/icons/motif-icon';
import { WORKSPACE_APP_PATH } from '../../return-path';
import { recordOrderIntent } from '../memory';
import { LINE_READER_LABELS } from '../reader-texts';
import type { LineCollectionState } from '../use-collection';

/** Whether a click follows a link in this window. */
export const isPlainClick = (event: MouseEvent): boolean =>
  !event.defaultPrevented && !event.metaKey && !event.ctrlKey && !event.shiftKey && !event.altKey;

interface PublishedLineOrderLinkProps {
  reference: LineReference;
  collection: LineCollectionState;
  /** The address for signing in, which leads back to the line or block. */
  signInHref: string;
  /** Without it the workspace takes the line over when it opens. */
  onOrder?(reference: LineReference): void;
  /** A block's action is smaller than that of the line. */
  isSmall?: boolean;
}

/** Takes a line, or one of its blocks, into the person's order. */
export function PublishedLineOrderLink({
  reference,
  collection: { auth, items },
  signInHref,
  onOrder,
  isSmall,
}: PublishedLineOrderLinkProps) {
  const { p, link } = useLocale();
  const { elementId, blockId } = reference;
  const isInOrder = items.some(
    (item) => item.elementId === elementId && item.blockId === (blockId ?? null) && item.inOrder,
  );
  const className = isSmall ? 'k-chip' : `k-button ${isInOrder ? 'quiet' : 'main'}`;
  const label = (
    <>
      {isSmall && <MotifIcon name="order" />}
      {!isSmall && isInOrder && <Icon name="tick" size={20} />}
      {p(isInOrder ? LINE_READER_LABELS.savedInOrder : LINE_READER_LABELS.order)}
    </>
  );
  if (auth === false) {
    return (
      <a className={className} href={signInHref}>
        {label}
      </a>
    );
  }
  if (auth === null || onOrder) {
    return (
      <button type="button" className={className} disabled={auth === null} onClick={() => onOrder?.(reference)}>
        {label}
      </button>
    );
  }
  const query = new URLSearchParams({ foundationSource: elementId });
  if (blockId) query.set('foundationBlock', blockId);
  return (
    <a
      className={className}
      href={link(`${WORKSPACE_APP_PATH}?${query}`)}
      onClick={(event) => isPlainClick(event) && recordOrderIntent(reference)}
    >
      {label}
    </a>
  );
}

/** The lasting address of a line or block. */
export function Permalink({ reference }: { reference: Pick<LineReference, 'elementId' | 'blockId'> }) {
  const { p, link } = useLocale();
  const label = p(LINE_READER_LABELS.permalink);
  return (
    <a className="k-tool permalink" href={link(lineUrl(reference))} aria-label={label} title={label}>
      <MotifIcon name="link" />
      <span>{label}</span>
    </a>
  );
}
