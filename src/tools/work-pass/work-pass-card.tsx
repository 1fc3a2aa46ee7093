import { useState } from 'react';
import { directionOf } from '../../base/languages';
import { httpsUrlOrNothing } from '../../base/web-address';
import { WORK_PASS_LABELS as LABELS } from '../../content/workshop/work-pass-labels';
import type { BoardDocument, BoardNode } from '../../model/board/types';
import { parseWorkPass } from '../../model/element/text/work-pass';
import { workPassImageOf } from '../../model/tool-records/work-pass-list';
import { useLocale } from '../../shell/language/locale';
import type { PublicToolProps } from '../public-tool/public-tool';
import { ToolProject } from '../public-tool/tool-project';
import { minutesText, type PassLabel, passFacts } from './describe-pass';
import { WorkPassWorkbench } from './work-pass-workbench';
import './work-pass.css';

interface WorkPassCardProps {
  node: BoardNode;
  root?: BoardDocument;
  onCreate?: PublicToolProps['onCreate'];
}

/** A work pass to read. With `onCreate` it can be edited in the same place. */
export function WorkPassCard({ node, root, onCreate }: WorkPassCardProps) {
  const { locale, p } = useLocale();
  const [isEditing, setEditing] = useState(false);
  const work = parseWorkPass(node.body);
  if (!work) return null;
  const label = (key: PassLabel) => p(LABELS[key]);

  if (isEditing && root && onCreate) {
    return (
      <ToolProject value={root}>
        <WorkPassWorkbench
          key={work.id}
          {...{ root, onCreate }}
          initialWorkId={work.id}
          onDone={() => setEditing(false)}
        />
      </ToolProject>
    );
  }
  const preview = workPassImageOf(root, node);
  const { externalReference, original, steps } = work;
  const reference = httpsUrlOrNothing(externalReference);
  return (
    <section
      className="vx-public-tool vx-dopus-artwork"
      data-vx-control
      dir={directionOf(locale)}
      aria-label={work.title}
    >
      <header>
        <small>dOPUS · {label('title')}</small>
        <h2 className="k-h" dir="auto">
          {work.title}
        </h2>
        <p dir="auto">{work.artist}</p>
      </header>
      {preview && <img src={preview.src} alt={work.title} />}
      <dl>
        {passFacts(work, locale).map(([key, value]) => (
          <div key={key}>
            <dt>{label(key)}</dt>
            <dd dir="auto">{value}</dd>
          </div>
        ))}
      </dl>
      {steps.length > 0 && (
        <section>
          <h3 className="k-h4">{label('steps')}</h3>
          <ol>
            {steps.map((step) => (
              <li key={step.id}>
                <h4 dir="auto">{step.title}</h4>
                <p dir="auto">{step.body}</p>
                {step.minutes !== undefined && (
                  <small>
                    <bdi>{minutesText(step)}</bdi>
                  </small>
                )}
              </li>
            ))}
          </ol>
        </section>
      )}
      {original && (
        <p className="k-small print">
          {label('originalLabel')} · <bdi>{original.name}</bdi>
          <code>SHA-256: {original.sha256}</code>
        </p>
      )}
      {externalReference &&
        (reference ? (
          <a href={reference} target="_blank" rel="noreferrer" dir="ltr">
            {externalReference} ↗
          </a>
        ) : (
          <p dir="auto">{externalReference}</p>
        ))}
      <p className="vx-tool-note">{label('statusNote')}</p>
      {root && onCreate && (
        <button type="button" className="k-button quiet" onClick={() => setEditing(true)}>
          {label('edit')}
        </button>
      )}
    </section>
  );
}
