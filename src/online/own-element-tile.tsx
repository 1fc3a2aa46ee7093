import { useEffect, useState } from 'react';
import { isPlainObject } from '../base/json';
import { ElementImage } from '../ui/tiles/element-image';
import { TileArt } from '../ui/tiles/tile-art';
import './online.css';

interface OwnElementTileProps {
  label: string;
  /** Shown unless the person is known to be signed in. */
  note: string;
  /** The element's page. */
  href: string;
  /** Without requests to the server. */
  preview: boolean;
  separateTab: boolean;
}

/** The link to the person's public element, with its cover. */
export function OwnElementTile({ label, note, href, preview, separateTab }: OwnElementTileProps) {
  const [own, setOwn] = useState<{ cover?: string }>();
  useEffect(() => {
    if (preview) return;
    const life = new AbortController();
    loadOwn(life.signal).then(setOwn, () => {});
    return () => life.abort();
  }, [preview]);
  return (
    <a
      className="k-tile k-stands korvo-your-element"
      href={href}
      target={separateTab ? '_blank' : undefined}
      rel="noopener noreferrer"
      draggable={false}
    >
      <span className="face" aria-hidden="true">
        {own?.cover ? (
          <span className="k-art">
            <ElementImage source={own.cover} />
          </span>
        ) : (
          <TileArt plane="elements" name="account" />
        )}
      </span>
      <span className="about">
        <b>{label}</b>
        {!own && <small className="k-small">{note}</small>}
      </span>
    </a>
  );
}

/** Throws when signed out. There is no cover before one was published. */
async function loadOwn(signal: AbortSignal): Promise<{ cover?: string }> {
  const { requestFoundation } = await import('./lines/service');
  return { cover: coverOf(await requestFoundation('/me', { signal })) };
}

/** The cover of the draft, else that of the published version. */
export function coverOf(state: unknown): string | undefined {
  if (!isPlainObject(state)) return undefined;
  const published = isPlainObject(state.published) ? state.published : {};
  const draft = state.draft ?? published.draft;
  const assets = state.assets ?? published.assets;
  if (!isPlainObject(draft) || !Array.isArray(assets)) return undefined;
  const cover: unknown = assets.find((asset) => isPlainObject(asset) && asset.id === draft.coverId);
  return isPlainObject(cover) && typeof cover.url === 'string' ? cover.url : undefined;
}
