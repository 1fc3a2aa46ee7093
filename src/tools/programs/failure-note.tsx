import { Fragment } from 'react';
import { useLocale } from '../../shell/language/locale';
import type { Failure } from './describe-failure';
import { PROGRAM_TEXTS } from './texts';

/** The message for an error of a program, with what would have been right. */
export function FailureNote({ failure, onShow }: { failure: Failure; onShow(): void }) {
  const { p } = useLocale();
  const { sentence, line, advice, right } = failure;
  return (
    <div className="k-trouble" role="alert">
      <div>
        <b>{sentence}</b>
        {right.length > 0 && (
          <p>
            {advice}{' '}
            {right.map((words, index) => (
              <Fragment key={words}>
                {index > 0 && ', '}
                <bdi>{words}</bdi>
              </Fragment>
            ))}
          </p>
        )}
      </div>
      {line > 0 && (
        <button type="button" className="k-button" onClick={onShow}>
          {p(PROGRAM_TEXTS.show)}
        </button>
      )}
    </div>
  );
}
