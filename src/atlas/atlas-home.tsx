import { pageStore } from '../shell/stored';
import { useKeptState } from '../ui/fields/use-kept-state';
import { AtlasSearchForm } from './atlas-search-form';

interface AtlasHomeProps {
  onSearch(text: string): void;
  focus?: number;
}

/** The start page of the atlas: a landscape with only a search field. */
export function AtlasHome({ onSearch, focus = 0 }: AtlasHomeProps) {
  const [typed, keep] = useKeptState('atlas-search', '', pageStore);
  const search = (text: string) => {
    keep('');
    onSearch(text);
  };
  return (
    <div className="korvo-atlas-home k-stands" data-atlas-surface="atlas">
      <AtlasSearchForm onSearch={search} initial={typed} onType={keep} focus={focus} />
    </div>
  );
}
