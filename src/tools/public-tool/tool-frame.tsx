import type { ReactNode } from 'react';
import { directionOf } from '../../base/languages';
import type { PublicToolAction } from '../../content/projects/public-tools';
import { useLocale } from '../../shell/language/locale';
import { keepClearOfNotices } from '../../ui/notices/notice-place';
import './tool-frame.css';
import { takeBackByKey } from './use-stored-form';

interface ToolFrameProps {
  /** The action that opens the tool. */
  action: PublicToolAction;
  /** The family that the tool belongs to. */
  family: string;
  title: string;
  /** One sentence below the title. */
  about: string;
  className?: string;
  /** What is typed in. Beside it, or below on a narrow card, lies what comes out. */
  form: ReactNode;
  children: ReactNode;
}

/** The page of a tool. The line that it lies in shows its German title. */
export function ToolFrame({ action, family, title, about, className = '', form, children }: ToolFrameProps) {
  const { locale } = useLocale();
  return (
    <div className="vx-tool-room">
      <section
        ref={keepClearOfNotices}
        className={`vx-public-tool ${className}`}
        aria-label={title}
        data-public-tool={action}
        data-vx-control
        dir={directionOf(locale)}
        // It gets the focus of what a press has removed.
        tabIndex={-1}
        onKeyDown={takeBackByKey}
      >
        <header>
          <small>{family}</small>
          <h2 className={locale === 'de' ? 'k-hidden' : 'k-h4'}>{title}</h2>
          <p>{about}</p>
        </header>
        <div className="form">{form}</div>
        <div className="out">{children}</div>
      </section>
    </div>
  );
}
