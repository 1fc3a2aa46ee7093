import { type FormEvent, useId, useState } from 'react';
import { colonIn } from '../../../base/languages';
import { ModelError } from '../../../base/refuse';
import { joinTags, splitTags } from '../../../base/text';
import { SEARCH_PANEL_TEXTS } from '../../../content/texts/search-panel-texts';
import { readTextFile } from '../../../model/files/read-text-parts';
import { LONGEST_PAGE, type WebsiteReading } from '../../../model/public-map/website-reading';
import { saveSourceTopics } from '../../../shell/catalogue/source-topics';
import { useLocale } from '../../../shell/language/locale';
import { CheckField } from '../../../ui/fields/check-field';
import { PanelField } from '../../../ui/fields/panel-field';
import { forgetForm } from '../../../ui/fields/use-kept-form';
import { useKeptState } from '../../../ui/fields/use-kept-state';
import { showRefusal } from '../../../ui/notices/refusal';
import { Fold } from '../../../ui/pieces/fold';
import { Loading } from '../../../ui/pieces/loading';
import { PanelFooter } from '../panel-footer';
import { BatchForm } from './batch-form';
import { SOURCE_TEXTS } from './source-texts';
import { TagPicker } from './tag-picker';
import { type SourcePreview, useSourcePreview } from './use-source-preview';
import { WrongAddress } from './wrong-address';
import './source-import.css';

interface SourceImportFormProps {
  initialURL?: string;
  /** Gets the page with the parts that the person kept, and returns whether it's an element now. */
  onCreate(reading: WebsiteReading, priorityText: string): boolean;
  /** Adds several pages at once. What it throws is shown. */
  onBatch?(readings: readonly WebsiteReading[]): void;
}

/** What was typed, and what the page says. */
interface Draft {
  address: string;
  priority: string;
  preview: SourcePreview;
}

/** Turns the address of a web site, an app or a PDF into an element. */
export function SourceImportForm({ initialURL = '', onCreate, onBatch }: SourceImportFormProps) {
  const { p } = useLocale();
  const name = `web-page:${initialURL}`;
  const [draft, setDraft] = useKeptState<Draft>(name, { address: initialURL, priority: '', preview: {} });
  const { address, priority } = draft;
  const preview = useSourcePreview(draft.preview, (change) =>
    setDraft((before) => ({ ...before, preview: change(before.preview) })),
  );
  const [remembers, setRemembers] = useState(false);
  const submit = (event: FormEvent) => {
    event.preventDefault();
    void preview.load(address.trim());
  };
  return (
    <div className="vx-source-import">
      <form className="address" noValidate onSubmit={submit}>
        <PanelField label={p(SEARCH_PANEL_TEXTS.link)}>
          <input
            type="url"
            required
            placeholder="https://"
            dir="ltr"
            value={address}
            onChange={({ target }) => {
              setDraft((before) => ({ ...before, address: target.value }));
              preview.forget();
            }}
          />
        </PanelField>
        <button type="submit" className="k-button quiet" disabled={preview.isLoading}>
          {p(preview.isLoading ? SEARCH_PANEL_TEXTS.loading : SEARCH_PANEL_TEXTS.preview)}
        </button>
      </form>
      {preview.isLoading && <Loading />}
      {preview.isWrong && <WrongAddress>{p(SOURCE_TEXTS.notPublic)}</WrongAddress>}
      {preview.isUnread && (
        <div>
          <p role="status" className="k-small">
            {p(SEARCH_PANEL_TEXTS.importFallback)}
          </p>
          <SavedPage onRead={(html) => preview.readFile(address, html)} />
        </div>
      )}
      {preview.reading && (
        <PreviewForm
          reading={preview.reading}
          excluded={preview.excluded}
          onExclude={preview.exclude}
          onChange={preview.change}
          onCreate={(reading, text) => {
            if (onCreate(reading, text)) forgetForm(name);
          }}
          setPriority={(text) => setDraft((before) => ({ ...before, priority: text }))}
          {...{ priority, remembers, setRemembers }}
        />
      )}
      {onBatch && <BatchForm onBatch={onBatch} />}
    </div>
  );
}

/** For pages that only the person's browser can load. */
function SavedPage({ onRead }: { onRead(html: string): void }) {
  const { p } = useLocale();
  const [isTooLarge, setIsTooLarge] = useState(false);
  const read = async (file: File | undefined) => {
    if (!file) return;
    setIsTooLarge(file.size > LONGEST_PAGE);
    if (file.size > LONGEST_PAGE) return;
    const html = await readTextFile(file).catch(() => showRefusal(new ModelError('file-unread')));
    if (html !== undefined) onRead(html);
  };
  return (
    <Fold title="HTML">
      <PanelField label="HTML" wrong={isTooLarge ? p(SOURCE_TEXTS.largeFile) : undefined}>
        <input type="file" accept="text/html,.html,.htm" onChange={({ target }) => void read(target.files?.[0])} />
      </PanelField>
    </Fold>
  );
}

interface PreviewFormProps {
  onCreate(reading: WebsiteReading, priorityText: string): void;
  reading: WebsiteReading;
  excluded: readonly string[] | undefined;
  onExclude(ids: readonly string[]): void;
  /** What the person says about the page stays when it is read again. */
  priority: string;
  setPriority(text: string): void;
  remembers: boolean;
  setRemembers(remembers: boolean): void;
  onChange(fields: Partial<WebsiteReading>): void;
}

function PreviewForm(props: PreviewFormProps) {
  const { reading, excluded = [], priority, remembers, onChange, onExclude, onCreate } = props;
  const { p, locale } = useLocale();
  const form = useId();
  const { url, title, description, tags, image, parts } = reading;
  const [brokenPicture, setBrokenPicture] = useState('');
  const submit = (event: FormEvent) => {
    event.preventDefault();
    if (remembers) saveSourceTopics(url, tags);
    onCreate({ ...reading, parts: parts.filter(({ id }) => !excluded.includes(id)) }, priority.trim());
  };
  return (
    <form id={form} className="preview" onSubmit={submit}>
      <div className="what">
        {image && image !== brokenPicture && (
          <span className="k-art">
            <img src={image} alt="" referrerPolicy="no-referrer" onError={() => setBrokenPicture(image)} />
          </span>
        )}
        <PanelField label={p(SEARCH_PANEL_TEXTS.title)}>
          <input
            required
            maxLength={120}
            dir="auto"
            value={title}
            onChange={({ target }) => onChange({ title: target.value })}
          />
        </PanelField>
      </div>
      <PanelField label={p(SEARCH_PANEL_TEXTS.description)}>
        <textarea
          rows={3}
          maxLength={4000}
          dir="auto"
          value={description}
          onChange={({ target }) => onChange({ description: target.value })}
        />
      </PanelField>
      <div>
        <TagPicker value={joinTags(tags)} onChange={(text) => onChange({ tags: splitTags(text) })} />
        {tags.length > 0 && <p className="k-small">{p(SOURCE_TEXTS.check)}</p>}
        <CheckField label={p(SOURCE_TEXTS.remember)} checked={remembers} onChange={props.setRemembers} />
      </div>
      <PanelField label={p(SEARCH_PANEL_TEXTS.priority)} hint={p(SEARCH_PANEL_TEXTS.priorityReason)}>
        <input maxLength={500} dir="auto" value={priority} onChange={({ target }) => props.setPriority(target.value)} />
      </PanelField>
      {parts.length > 0 && (
        <div>
          {parts.map(({ id, kind, title: name }) => (
            <CheckField
              key={id}
              label={`${kind.toUpperCase()} · ${name}`}
              checked={!excluded.includes(id)}
              onChange={(isKept) => onExclude(isKept ? excluded.filter((other) => other !== id) : [...excluded, id])}
            >
              <b>{kind.toUpperCase()}</b> · <bdi>{name}</bdi>
            </CheckField>
          ))}
        </div>
      )}
      <PanelFooter>
        <p className="k-small">
          {p(SEARCH_PANEL_TEXTS.source)}
          {colonIn(locale)}
          <bdi>{new URL(url).host}</bdi>
        </p>
        <button type="submit" form={form} className="k-button main">
          {p(SEARCH_PANEL_TEXTS.save)}
        </button>
      </PanelFooter>
    </form>
  );
}
