import { useLocale } from '../../shell/language/locale';
import type { AtlasDetailProps } from './detail-props';
import './detail.css';
import { HitCards } from './hit-cards';
import { HitPacket, packetOfHit } from './hit-packet';

/** One opened hit: books in the packet reader, everything else as cards. */
export function AtlasDetail(props: AtlasDetailProps) {
  const { locale } = useLocale();
  const packet = packetOfHit(props.hit, locale);
  return packet ? <HitPacket {...props} packet={packet} /> : <HitCards {...props} />;
}
