import { type ReactNode, useState } from 'react';
import { localizedText } from '../../base/languages';
import { readQuery, searchForm } from '../../base/search-text';
import { useLocale } from '../../shell/language/locale';
import { SearchInput } from '../../ui/fields/search-input';
import { Icon } from '../../ui/icons/icon';
import { MotifIcon } from '../../ui/icons/motif-icon';

export interface ToolAction {
  id: string;
  label: string;
  description?: string;
  group?: string;
  /** A motif. */
  icon?: string;
  disabled?: boolean;
  onClick(): void;
}

const TEXTS = {
  find: localizedText(
    'Werkzeug finden',
    'Find a tool',
    'Trouver un outil',
    'ابحث عن أداة',
    'Araç bul',
    'Buscar una herramienta',
  ),
  nothing: localizedText(
    'Kein Werkzeug gefunden.',
    'No tool found.',
    'Aucun outil trouvé.',
    'لم يُعثر على أداة.',
    'Araç bulunamadı.',
    'No se encontró ninguna herramienta.',
  ),
};

/** A list of actions in groups, and a field that finds them. */
export function ToolsPanel({ actions, children }: { actions: readonly ToolAction[]; children?: ReactNode }) {
  const { p } = useLocale();
  const [query, setQuery] = useState('');
  const isFound = readQuery(query);
  const found = actions.filter(({ label, description = '', group = '' }) =>
    isFound(searchForm(`${label} ${description} ${group}`)),
  );
  const groups = [...new Set(found.map(({ group = '' }) => group))];
  return (
    <div className="vx-tools-panel">
      {/* biome-ignore lint/a11y/noLabelWithoutControl: the field is inside */}
      <label className="vx-search-field">
        <Icon name="search" />
        <SearchInput label={p(TEXTS.find)} query={query} onQuery={setQuery} />
      </label>
      {groups.map((group) => (
        <section key={group} aria-label={group || undefined}>
          {group && <h3>{group}</h3>}
          <ul>
            {found
              .filter((action) => (action.group ?? '') === group)
              .map((action) => (
                <Action key={action.id} {...action} />
              ))}
          </ul>
        </section>
      ))}
      {found.length === 0 && <p role="status">{p(TEXTS.nothing)}</p>}
      {children && <footer>{children}</footer>}
    </div>
  );
}

function Action({ label, description, icon = 'element', disabled, onClick }: ToolAction) {
  return (
    <li>
      <button type="button" disabled={disabled} onClick={onClick}>
        <MotifIcon name={icon} />
        <span>
          <b>{label}</b>
          {description && <small>{description}</small>}
        </span>
        <Icon name="forward" size={18} />
      </button>
    </li>
  );
}
