import { useRef, useState } from 'react';
import type { BoardDocument } from '../model/board/types';
import { fileTypeOf } from '../model/files/file-type';
import type { ElementRef } from '../model/records/element-ref';
import { DeskPageElement, SpreadsheetPreview } from '../readers';
import { prepareStorageKey } from '../shell/element-storage';
import { resolveAssetUrl } from '../shell/files/assets';
import { useLocale } from '../shell/language/locale';
import { MediaPlayer } from '../ui/cards/media-player';
import { FileNote } from '../ui/files/file-note';
import { SafeLink } from '../ui/links/safe-link';
import { QuotedText } from '../ui/pieces/readable-text';
import type { ProjectAccess } from '../ui/project-access';
import { useElementPicture } from '../ui/tiles/element-picture';
import { TileArt } from '../ui/tiles/tile-art';
import type { Credit, FileMedium, Medium } from './element-content';

interface MediumViewProps {
  root: BoardDocument;
  project: ProjectAccess;
  medium: Exclude<Medium, { kind: 'pdf' }>;
  title: string;
  /** Stands for a film before it plays. */
  cover?: string;
  /** The element whose playing position is stored. */
  element: ElementRef;
}

export function MediumView({ root, project, medium, title, cover, element }: MediumViewProps) {
  const { locale } = useLocale();
  if (medium.kind === 'image') return <Picture {...medium} title={title} />;
  if (medium.kind === 'page') {
    return (
      <>
        {medium.quote && <QuotedText text={medium.quote} />}
        {medium.page && <DeskPageElement {...{ root, project }} standard={medium.page} title={title} />}
      </>
    );
  }
  if (medium.kind === 'file') {
    return (
      <>
        <FileLine {...medium} title={title} />
        <SpreadsheetPreview asset={medium.file} />
      </>
    );
  }
  const memory = prepareStorageKey('playback', root, element);
  return (
    <MediaPlayer kind={medium.kind} source={medium.src} label={title} poster={cover} {...{ locale, memory }} controls />
  );
}

export function Picture({ src, credit, title }: { src: string; credit?: Credit; title: string }) {
  const place = useRef<HTMLElement>(null);
  const picture = useRef<HTMLImageElement>(null);
  // The small copy from the tile is available at once; creating the large one takes a moment.
  const small = useElementPicture(place, src);
  const address = useElementPicture(picture, src, 'page') ?? small;
  const [isBroken, setIsBroken] = useState(false);
  return (
    <figure ref={place}>
      {isBroken ? (
        <TileArt plane="elements" name="image" role="img" aria-label={title} />
      ) : (
        <img
          ref={picture}
          src={address && resolveAssetUrl(address)}
          alt={address ? title : ''}
          onError={() => setIsBroken(true)}
        />
      )}
      {credit && <CreditLine {...credit} />}
    </figure>
  );
}

/** Who made a picture, and under which licence. */
export function CreditLine({ author, license, licenseUrl }: Credit) {
  return (
    <figcaption className="k-small">
      {author && <bdi>{author}</bdi>}
      {author && license && ' · '}
      {license && <SafeLink href={licenseUrl ?? ''}>{license}</SafeLink>}
    </figcaption>
  );
}

/** Names the file only if the heading doesn't. */
function FileLine({ file, title }: FileMedium & { title: string }) {
  return (
    <div className="file">
      <TileArt plane="elements" name={fileTypeOf(file.mime).icon} />
      <span>
        {file.name !== title && (
          <b>
            <bdi>{file.name}</bdi>
          </b>
        )}
        <span className="k-small">
          <FileNote {...file} />
        </span>
      </span>
    </div>
  );
}
