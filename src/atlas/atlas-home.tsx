import { AtlasSearchForm } from './atlas-search-form';

interface AtlasHomeProps {
  onSearch(text: string): void;
  focus?: number;
}

/** The start page of the atlas: a landscape with only a search field. */
export function AtlasHome({ onSearch, focus = 0 }: AtlasHomeProps) {
  return (
    <section className="korvo-atlas-home k-stands" aria-label="Atlas" data-atlas-surface="atlas" tabIndex={-1}>
      <AtlasSearchForm onSearch={onSearch} focus={focus} />
    </section>
  );
}
