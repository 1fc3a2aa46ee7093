export { AtlasHome } from './atlas-home';
export { AtlasSearchForm } from './atlas-search-form';
