import { lazyScreen } from '../lazy-screen';

export type { ElementDesignSurfaceProps } from './element-design-surface';
export type { OrderDesignSurfaceProps } from './order-design-surface';

export const ElementDesignSurface = lazyScreen(() =>
  import('./element-design-surface').then((room) => room.ElementDesignSurface),
);
export const OrderDesignSurface = lazyScreen(() =>
  import('./order-design-surface').then((room) => room.OrderDesignSurface),
);
