import { type SyntheticEvent, useEffect, useState } from 'react';
import { monogramLogo } from '../../model/pictures/monogram';
import { websiteCatalogue } from '../../model/public-map/websites';
import { fetchSiteLogo } from '../../shell/catalogue/site-logo';
import { resolveAssetUrl } from '../../shell/files/assets';
import { useLocale } from '../../shell/language/locale';

interface SiteLogoProps {
  /** The site's own logo. */
  src: string;
  title: string;
}

/** The logo of a web site: its own, else the one that the server knows, else its initials. */
export function SiteLogo(props: SiteLogoProps) {
  return <StagedLogo key={props.src} {...props} />;
}

type Stage = 'own' | 'server' | 'initials';

/** Smaller pictures look blurred on a tile. */
const SMALLEST_SIDE = 256;
const isDrawing = (address: string): boolean => /\.svg$/i.test(address.replace(/[?#].*$/, ''));

function StagedLogo({ src, title }: SiteLogoProps) {
  const { locale } = useLocale();
  const [stage, setStage] = useState<Stage>('own');
  const found = useServerLogo(stage === 'server' ? title : undefined, () => setStage('initials'));
  const next = () => setStage(stage === 'own' ? 'server' : 'initials');
  const picture = stage === 'own' ? resolveAssetUrl(src) : found?.address;
  const isVector = stage === 'own' ? isDrawing(src) : found?.isDrawing;
  const checkSize = ({ currentTarget: { naturalWidth, naturalHeight } }: SyntheticEvent<HTMLImageElement>) => {
    if (stage !== 'initials' && picture && !isVector && Math.min(naturalWidth, naturalHeight) < SMALLEST_SIDE) next();
  };
  return (
    <img
      className="vx-website-logo"
      src={(stage !== 'initials' && picture) || monogramLogo(title, locale)}
      alt={title}
      loading="lazy"
      decoding="async"
      referrerPolicy="no-referrer"
      draggable={false}
      onLoad={checkSize}
      onError={next}
    />
  );
}

/** The server's logo for the site with a title, as long as there is a title. */
function useServerLogo(title: string | undefined, onMissing: () => void) {
  const [logo, setLogo] = useState<{ address: string; isDrawing: boolean }>();
  // biome-ignore lint/correctness/useExhaustiveDependencies: only another title asks again
  useEffect(() => {
    if (title === undefined) return undefined;
    const site = websiteCatalogue().find((known) => known.title === title);
    if (!site) return onMissing();
    const request = new AbortController();
    let address = '';
    fetchSiteLogo(site.id, request.signal).then(
      (picture) => {
        if (request.signal.aborted) return;
        address = URL.createObjectURL(picture);
        setLogo({ address, isDrawing: picture.type === 'image/svg+xml' });
      },
      () => request.signal.aborted || onMissing(),
    );
    return () => {
      request.abort();
      if (address) URL.revokeObjectURL(address);
    };
  }, [title]);
  return logo;
}
