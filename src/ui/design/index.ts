import { later } from '../later';

export type { ElementDesignSurfaceProps } from './element-design-surface';
export type { OrderDesignSurfaceProps } from './order-design-surface';

export const ElementDesignSurface = later(() =>
  import('./element-design-surface').then((room) => room.ElementDesignSurface),
);
export const OrderDesignSurface = later(() => import('./order-design-surface').then((room) => room.OrderDesignSurface));
