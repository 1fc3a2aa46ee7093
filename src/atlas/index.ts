/*
 * Gives other code the atlas home screen directly, and the atlas screen and articles through
 * dynamic imports.
 */
import { lazyScreen } from '../ui/lazy-screen';

export { AtlasHome } from './atlas-home';
export type { AtlasLayout, AtlasScreenProps } from './screen-props';

export const AtlasScreen = lazyScreen(() => import('./atlas-screen').then((module) => module.AtlasScreen));
export const ArticleOr = lazyScreen(() => import('./knowledge/article-or').then((module) => module.ArticleOr));
