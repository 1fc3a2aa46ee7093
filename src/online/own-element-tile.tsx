import { useEffect, useState } from 'react';
import { isPlainObject } from '../base/json';
import { ElementImage } from '../ui/tiles/element-image';
import { TileArt } from '../ui/tiles/tile-art';
import './online.css';

interface OwnElementTileProps {
  label: string;
  /** The page of the element. */
  href: string;
  /** Asks the server for nothing. */
  preview: boolean;
  separateTab: boolean;
}

/** The door to what the person has published about themselves, with its cover. */
export function OwnElementTile({ label, href, preview, separateTab }: OwnElementTileProps) {
  const [cover, setCover] = useState<string>();
  useEffect(() => {
    if (preview) return;
    const life = new AbortController();
    // Signed out, offline, nothing published: then it has no picture.
    loadCover(life.signal).then(setCover, () => {});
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
        {cover ? (
          <span className="k-art">
            <ElementImage source={cover} />
          </span>
        ) : (
          <TileArt plane="elements" name="account" />
        )}
      </span>
      <span className="name">{label}</span>
    </a>
  );
}

async function loadCover(signal: AbortSignal): Promise<string | undefined> {
  const answer = await fetch('/api/foundation/me', { cache: 'no-store', signal });
  return answer.ok ? coverOf(await answer.json()) : undefined;
}

/** The cover of what the person is working on, else of what is published. */
export function coverOf(state: unknown): string | undefined {
  if (!isPlainObject(state)) return undefined;
  const published = isPlainObject(state.published) ? state.published : {};
  const draft = state.draft ?? published.draft;
  const assets = state.assets ?? published.assets;
  if (!isPlainObject(draft) || !Array.isArray(assets)) return undefined;
  const cover: unknown = assets.find((asset) => isPlainObject(asset) && asset.id === draft.coverId);
  return isPlainObject(cover) && typeof cover.url === 'string' ? cover.url : undefined;
}
