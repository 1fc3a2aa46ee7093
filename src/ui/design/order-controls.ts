import type { DesignLabel } from '../../content/texts/design-labels';
import { DEFAULT_ORDER_DESIGNS, type OrderDesign } from '../../model/records/map/order-design';
import { controlsOf, type DesignControl } from './design-controls';

const { range, colour } = controlsOf<OrderDesign>();

export const ORDER_CONTROLS: readonly DesignControl<OrderDesign>[] = [
  { ...colour('background', 'background'), half: 'start' },
  { ...colour('foreground', 'foreground'), half: 'end' },
  { ...colour('accent', 'accent'), half: 'start' },
  { ...colour('tileFill', 'tileFill'), half: 'end' },
  range('radius', 'corners', 0, 48),
  range('tileScale', 'spacing', 0.5, 0.88, 0.01),
  range('tileOpacity', 'opacity', 0, 1, 0.05),
];

export const SHADE_CONTROLS: readonly DesignControl<OrderDesign>[] = [range('imageShade', 'shade', 0, 1, 0.05)];

/** Complete designs to choose from; the background picture of the order is kept. */
export const ORDER_THEMES: readonly { label: DesignLabel; motif: string; design: OrderDesign }[] = [
  { label: 'warm', motif: 'paint', design: DEFAULT_ORDER_DESIGNS.inner },
  { label: 'paper', motif: 'paint', design: DEFAULT_ORDER_DESIGNS.profile },
  {
    label: 'night',
    motif: 'dark',
    design: {
      ...DEFAULT_ORDER_DESIGNS.inner,
      background: '#15191c',
      foreground: '#f0e8da',
      accent: '#e1bd89',
      tileFill: '#30383d',
    },
  },
  { label: 'sage', motif: 'paint', design: DEFAULT_ORDER_DESIGNS.elements },
];
