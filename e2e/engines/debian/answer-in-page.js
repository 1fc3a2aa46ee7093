// Runs in the page before each call of a test: keeps the objects to which Playwright refers, and writes values as BiDi does.

class Answers {
  page = '';
  last = 0;
  kept = new Map();
  compiled = new Map();

  constructor() {
    // The page's policy forbids "eval", which Playwright uses. So its functions come along, compiled.
    // biome-ignore lint/security/noGlobalEval: it is replaced here.
    const compile = window.eval;
    window.eval = (text) => (this.compiled.has(text) ? this.compiled.get(text)() : compile(text));
  }

  read({ handle, sharedId, value }) {
    return handle || sharedId ? this.kept.get(handle ?? sharedId) : value;
  }

  write(value, keeps) {
    const type = value === null ? 'null' : typeof value;
    if (type === 'number')
      return { type, value: Object.is(value, -0) ? '-0' : Number.isFinite(value) ? value : `${value}` };
    if (type === 'bigint') return { type, value: `${value}` };
    if (type !== 'object' && type !== 'function') return { type, value };
    const kind = value === window ? 'window' : value instanceof Node ? 'node' : Array.isArray(value) ? 'array' : type;
    const answer = { type: kind };
    if (kind === 'window') answer.value = { context: this.page };
    if (keeps || kind === 'node') {
      answer.handle = answer.sharedId = `${++this.last}`;
      this.kept.set(answer.handle, value);
    } else if (kind === 'array') answer.value = value.map((each) => this.write(each));
    else if (kind === 'object') answer.value = Object.entries(value).map(([key, each]) => [key, this.write(each)]);
    return answer;
  }

  async run(keeps, work) {
    try {
      return JSON.stringify({ type: 'success', result: this.write(await work(), keeps) });
    } catch (error) {
      const text = error?.stack?.includes(error.message) ? error.stack : `${error}\n${error?.stack ?? ''}`;
      return JSON.stringify({ type: 'exception', exceptionDetails: { text } });
    }
  }
}

window.__answers ??= new Answers();
