import { resolveAssetUrl } from '../../shell/files/assets';

/** What stands on the legal map, and the picture that shows it. */
const LEGAL_ORDER_IMAGES = {
  seller: 'seller',
  buyer: 'buyer',
  person: 'person',
  organisation: 'organisation',
  state: 'court',
  agreement: 'agreement',
  offer: 'offer',
  accept: 'contract-acceptance',
  transfer: 'delivery',
  payment: 'payment',
  acceptance: 'acceptance',
  law: 'law',
  correction: 'correction',
  court: 'court',
} as const;

export type LegalOrderImageName = keyof typeof LEGAL_ORDER_IMAGES;

const SIZE = 512;
/** Pictures that the page has kept from an earlier release are no longer asked for. */
const RELEASE = '?v=2';

export function LegalOrderImage({ image }: { image: LegalOrderImageName }) {
  const address = resolveAssetUrl(`/plexa/assets/juvra-order/${LEGAL_ORDER_IMAGES[image]}.webp`);
  return (
    <img
      className="jvo-tile"
      src={address.startsWith('data:') ? address : address + RELEASE}
      width={SIZE}
      height={SIZE}
      alt=""
      draggable={false}
    />
  );
}
