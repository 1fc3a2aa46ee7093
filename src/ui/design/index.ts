import { lazyScreen } from '../lazy-screen';

export const ElementDesignSurface = lazyScreen(() =>
  import('./element-design-surface').then((module) => module.ElementDesignSurface),
);
export const OrderDesignSurface = lazyScreen(() =>
  import('./order-design-surface').then((module) => module.OrderDesignSurface),
);
