import type { ComponentProps } from 'react';
import { svgPath } from '../../content/drawings/svg-shapes';
import { STANDARD_ORDER_LABELS } from '../../content/texts/standard-order-labels';
import { useLocale } from '../../shell/language/locale';
import { Drawing } from '../../ui/icons/drawing';
import { MotifIcon } from '../../ui/icons/motif-icon';
import { SafeLink } from '../../ui/links/safe-link';
import type { RecordWay } from '../../ui/records/record-ways';

const PHONE = svgPath(
  'M15 8L20 8.5L22.5 17L18.5 20.5C20.5 24.5 23.5 27.5 27.5 29.5L31 25.5L39.5 28L40 33C40 37 37 40 33 40C19.5 39 9 28.5 8 15C8 11 11 8 15 8Z',
);

export const WayIcon = ({ name }: Pick<RecordWay, 'name'>) =>
  name === 'phone' ? (
    <Drawing className="vx-mm-motif" lines={PHONE} />
  ) : (
    <MotifIcon name={name === 'map' ? 'places' : 'mail'} />
  );

/** The map opens in a new tab. */
export const WayLink = ({ name, ...link }: Pick<RecordWay, 'name' | 'href'> & ComponentProps<'a'>) =>
  name === 'map' ? <SafeLink {...link} /> : <a {...link} />;

/** Calls somebody, writes to them, or shows a place on the map. */
export function WayButton({ way: { name, text, href }, title }: { way: RecordWay; title: string }) {
  const { p } = useLocale();
  const label = `${p(STANDARD_ORDER_LABELS[name])} · ${title}`;
  return (
    <WayLink className="k-tool" {...{ name, href }} aria-label={label} title={text}>
      <WayIcon name={name} />
    </WayLink>
  );
}
