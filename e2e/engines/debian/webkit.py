#!/usr/bin/python3 -B
"""WebKitGTK, which shares its engine with Safari, as a browser for Playwright.

Playwright starts this file as if it were Firefox and talks to it in WebDriver BiDi. Only what Playwright needs is here.
Each browser has a screen of its own.
"""
import base64, inspect, itertools, json, mimetypes, os, shutil, subprocess, sys, traceback
import gi

for library, version in dict(Gdk='3.0', Gtk='3.0', Soup='3.0', WebKit2='4.1').items(): gi.require_version(library, version)
if '--version' in sys.argv: sys.exit(0 if shutil.which('Xvfb') else 'Xvfb is missing.')

profile = sys.argv[sys.argv.index('--profile') + 1]
ask, tell_display = os.pipe()
screen = subprocess.Popen(
    ['Xvfb', '-displayfd', str(tell_display), '-screen', '0', '12000x1600x24', '-nolisten', 'tcp'],
    pass_fds=[tell_display], stdout=subprocess.DEVNULL, stderr=subprocess.DEVNULL)
os.environ.update(DISPLAY=':' + os.read(ask, 9).decode().strip(), GDK_BACKEND='x11', HOME=profile, XDG_RUNTIME_DIR=profile,
                  GTK_A11Y='none', NO_AT_BRIDGE='1')
os.environ.pop('DBUS_SESSION_BUS_ADDRESS', None)

# Only now, since they look for the screen.
from gi.repository import Gdk, GLib, Gtk, Soup, WebKit2
from input_events import Input

SCRIPT = {name: open(os.path.join(os.path.dirname(__file__), f'{name}.js')).read() for name in ('answer-in-page', 'watch-page')}
numbers = itertools.count(1)
contexts, pages = {}, {}
socket = None


class Unsupported(Exception):
    pass

class PageChanged(Exception):
    """Playwright asks again, in the new page."""


def send(**message):
    if socket: socket.send_text(json.dumps(message))

def tell(method, **params):
    send(type='event', method=method, params=params)


failure = lambda text: dict(type='exception', exceptionDetails=dict(text=text))


class Context:
    """What Playwright calls a browser context: pages that share their storage."""
    def __init__(self, id):
        self.id, self.size, self.languages, self.zone, self.downloads, self.web = id, (1280, 720), ['en-US'], None, None, None
        self.scripts = {}
        contexts[id] = self

    def start(self):
        if self.web: return
        self.web = WebKit2.WebContext(website_data_manager=WebKit2.WebsiteDataManager.new_ephemeral(), time_zone_override=self.zone)
        self.web.set_preferred_languages(self.languages)
        self.web.connect('download-started', self.on_download)

    def on_download(self, web, download):
        view = download.get_web_view()
        page = next((each for each in pages.values() if each.view is view), None) or next(iter(pages.values()))
        def decide(download, name):
            file = os.path.join(self.downloads, name.replace('/', '_'))
            here = dict(context=page.id, url=download.get_request().get_uri())
            tell('browsingContext.downloadWillBegin', **here, suggestedFilename=name)
            download.connect('finished', lambda _: tell('browsingContext.downloadEnd', **here, status='complete', filepath=file))
            download.set_allow_overwrite(True)
            download.set_destination(GLib.filename_to_uri(file, None))
            return True
        download.connect('decide-destination', decide)


class Page:
    def __init__(self, context, opener=None):
        context.start()
        self.id, self.context, self.navigation, self.realm, self.calls = f'page-{next(numbers)}', context, None, None, []
        self.chooser = None
        self.user = WebKit2.UserContentManager()
        self.user.register_script_message_handler('bidi')
        self.user.connect('script-message-received::bidi', lambda _, message: self.on_message(**json.loads(message.get_js_value().to_string())))
        for source in [SCRIPT['watch-page'], *context.scripts.values()]: self.add_script(source)
        settings = WebKit2.Settings(javascript_can_open_windows_automatically=False)
        origin = dict(related_view=opener.view) if opener else dict(web_context=context.web)
        self.view = view = WebKit2.WebView(user_content_manager=self.user, settings=settings, **origin)
        self.input = Input(view)
        view.connect('load-changed', self.on_load)
        view.connect('load-failed', self.on_failure)
        view.get_back_forward_list().connect('changed', self.on_step)
        view.connect('notify::uri', self.on_step)
        view.connect('create', lambda *_: Page(context, self).view)
        view.connect('close', lambda _: self.close())
        view.connect('run-file-chooser', self.on_chooser)
        view.connect('script-dialog', lambda _, dialog: dialog.confirm_set_confirmed(True) or True)
        view.connect('permission-request', lambda _, request: request.allow() or True)
        view.connect('context-menu', lambda *_: True)
        view.connect('enter-fullscreen', lambda _: True)
        view.connect('web-process-terminated', lambda *_: self.on_message('fault', 'The process of the page has ended.'))
        self.window = window = Gtk.Window(decorated=False)
        window.connect('focus-out-event', lambda *_: True)  # every page believes that it's in front
        window.add(view)
        self.resize(*context.size)
        place = next(number for number in itertools.count() if number not in [each.place for each in pages.values()])
        self.place = place
        window.move(place * 1300, 0); window.show_all(); window.move(place * 1300, 0)
        self.focus()
        pages[self.id] = self
        tell('browsingContext.contextCreated', context=self.id, url='about:blank', userContext=context.id, parent=None,
             originalOpener=opener and opener.id)
        self.begin_realm()

    def add_script(self, source):
        self.user.add_script(WebKit2.UserScript.new(source, WebKit2.UserContentInjectedFrames.TOP_FRAME, WebKit2.UserScriptInjectionTime.START, None, None))

    def resize(self, width, height):
        self.view.set_size_request(width, height)
        self.window.resize(width, height)

    def focus(self):
        self.window.get_window().focus(Gdk.CURRENT_TIME)
        self.view.grab_focus()

    def begin_realm(self):
        # WebKit doesn't end what still runs in the page before.
        calls, self.calls = self.calls, []
        for done in calls: done(PageChanged())
        if self.realm:
            for realm in (self.realm, self.realm + '-utility'): tell('script.realmDestroyed', realm=realm)
        self.realm = f'{self.id}/{next(numbers)}'
        tell('script.realmCreated', type='window', realm=self.realm, context=self.id, origin='')

    def on_load(self, view, event):
        here = dict(context=self.id, navigation=self.navigation, url=view.get_uri() or '')
        if event == WebKit2.LoadEvent.STARTED:
            self.navigation = here['navigation'] = self.navigation or f'navigation-{next(numbers)}'
            tell('browsingContext.navigationStarted', **here)
        elif event == WebKit2.LoadEvent.COMMITTED:
            tell('browsingContext.navigationCommitted', **here)
            self.begin_realm()
        elif event == WebKit2.LoadEvent.FINISHED:
            tell('browsingContext.domContentLoaded', **here)
            tell('browsingContext.load', **here)
            self.navigation = None

    def on_failure(self, view, event, url, error):
        tell('browsingContext.navigationFailed', context=self.id, navigation=self.navigation, url=url, message=error.message)
        self.navigation = None
        return True

    def on_step(self, *_):
        """The page has changed its address or its history, or a step has led through it."""
        if not self.navigation: tell('browsingContext.historyUpdated', context=self.id, url=self.view.get_uri())

    def on_message(self, type, text):
        entry = dict(source=dict(realm=self.realm, context=self.id), text=text, timestamp=0)
        if type == 'fault': return tell('log.entryAdded', type='javascript', level='error', **entry)
        tell('log.entryAdded', type='console', level='info', method=type, args=[dict(type='string', value=text)], **entry)

    def on_chooser(self, view, request):
        self.chooser = request
        found = lambda answer: isinstance(answer, PageChanged) or tell('input.fileDialogOpened', context=self.id, element=answer['result'], multiple=request.get_select_multiple())
        self.call('() => window.__fileField')(found)
        return True

    def choose(self, files=None):
        """Ends the choice of files. The field isn't told when Playwright has filled it by itself."""
        chooser, self.chooser = self.chooser, None
        if chooser and files: chooser.select_files(files)
        elif chooser:
            self.call("() => window.__fileField.addEventListener('cancel', (event) => event.stopImmediatePropagation(), { capture: true, once: true })")(lambda _: chooser.cancel())
        return bool(chooser)

    def call(self, function, arguments='[]', keeps=False, before=''):
        """Something to wait for: the function's result as BiDi writes it."""
        run = f'() => ({function})(...{arguments}.map((each) => answers.read(each)))'
        body = f'{SCRIPT["answer-in-page"]} const answers = window.__answers; answers.page = "{self.id}"; {before} return answers.run({json.dumps(keeps)}, {run})'
        def start(done):
            def answer(value):
                if done in self.calls:
                    self.calls.remove(done)
                    done(value)
            def finish(view, result):
                try: answer(json.loads(view.call_async_javascript_function_finish(result).to_string()))
                except Exception as error: answer(failure(str(error)))
            self.calls.append(done)
            self.view.call_async_javascript_function(body, -1, None, None, None, None, finish)
        return start

    def close(self):
        if pages.pop(self.id, None):
            tell('browsingContext.contextDestroyed', context=self.id, url='', userContext=self.context.id, parent=None)
            self.window.destroy()


# ---- Commands. One that has to wait yields what it waits for: a function that calls back. ----

pause = lambda duration: lambda done: GLib.timeout_add(duration, lambda: done(None) and False)

def page_of(target):
    return pages[target['context'] if 'context' in target else target['realm'].split('/')[0]]

def realm_of(page, target):
    return page.realm + ('-utility' if target.get('sandbox') else '')

def targets(params):
    """The contexts and pages that a setting is for."""
    all = [contexts[id] for id in params.get('userContexts', [])]
    return all, [pages[id] for id in params.get('contexts', [params['context']] if 'context' in params else [])] + [page for page in pages.values() if page.context in all]

def evaluate(params):
    page = page_of(params['target'])
    answer = yield page.call(f"() => ({params['expression'].rstrip().rstrip(';')})", keeps=params.get('resultOwnership') == 'root')
    return dict(answer, realm=realm_of(page, params['target']))

def call_function(params):
    page, function = page_of(params['target']), params['functionDeclaration']
    compiled = ''
    for mark, form in ('utilityScript.evaluate(', '%s'), ('"callbackText",', '%s'), ('"expression",', '%s'), ('"functionText",', '(%s)'):
        if mark not in function: continue
        text = form % json.JSONDecoder().raw_decode(function, function.index('"', function.index(mark) + len(mark)))[0]
        compiled += f"answers.compiled.set({json.dumps(text)}, () => ({text.rstrip().rstrip(';')}\n));"
    answer = yield page.call(function, json.dumps(params.get('arguments', [])), params.get('resultOwnership') == 'root', compiled)
    return dict(answer, realm=realm_of(page, params['target']))

def navigate(params):
    page, url = pages[params['context']], params['url']
    stays = '#' in url and url.split('#')[0] == (page.view.get_uri() or '').split('#')[0]
    page.navigation = None if stays else f'navigation-{next(numbers)}'
    page.view.load_uri(url)
    return dict(navigation=page.navigation, url=url)

def traverse(params):
    view = pages[params['context']].view
    if not (view.can_go_back() if params['delta'] < 0 else view.can_go_forward()): raise Exception('no such history entry')
    view.go_back() if params['delta'] < 0 else view.go_forward()

def perform_actions(params):
    try: yield from act(params)
    except PageChanged: pass  # a press may do that

def act(params):
    page, sources = pages[params['context']], params['actions']
    if len(sources) > 1: raise Unsupported('two fingers')
    page.choose()
    for action in sources[0]['actions']:
        if action['type'] == 'pause': yield pause(action.get('duration', 0))
        else:
            page.input.act(**action)
            if page.id in pages: yield page.call('() => 0')  # by then the page has handled it
    # No person is faster than the next picture.
    if page.id in pages: yield page.call('() => new Promise((done) => { requestAnimationFrame(() => setTimeout(done)); setTimeout(done, 100); })')

def set_files(params):
    if pages[params['context']].choose(params['files']): return
    files = [dict(value=[os.path.basename(file), mimetypes.guess_type(file)[0] or '', base64.b64encode(open(file, 'rb').read()).decode()]) for file in params['files']]
    yield pages[params['context']].call('''(field, ...files) => {
      const all = new DataTransfer();
      for (const [name, type, data] of files) all.items.add(new File([Uint8Array.from(atob(data), (each) => each.charCodeAt(0))], name, { type }));
      field.files = all.files;
      for (const type of ['input', 'change']) field.dispatchEvent(new Event(type, { bubbles: true }));
    }''', json.dumps([params['element'], *files]))

def screenshot(params):
    page = pages[params['context']]
    yield page.call('() => new Promise((done) => requestAnimationFrame(() => setTimeout(done, 50)))')
    width, height = page.view.get_allocated_width(), page.view.get_allocated_height()
    picture = Gdk.pixbuf_get_from_window(page.view.get_window(), 0, 0, width, height)
    kind = params['format']['type'].split('/')[1]
    return dict(data=base64.b64encode(picture.save_to_bufferv(kind, [], [])[1]).decode())

def add_script(params):
    if params.get('arguments'): raise Unsupported('functions of the test in the page')
    id, source = f'script-{next(numbers)}', f"({params['functionDeclaration']})()"
    all, open_pages = targets(params)
    for context in all: context.scripts[id] = source
    for page in open_pages: page.add_script(source)
    return dict(script=id)

def set_viewport(params):
    size = params['viewport']['width'], params['viewport']['height']
    all, open_pages = targets(params)
    for context in all: context.size = size
    for page in open_pages: page.resize(*size)
    if open_pages: yield pause(300)

def set_context(name, value):
    def change(params):
        for context in targets(params)[0]: setattr(context, name, value(params))
    return change

def set_media(params):
    Gtk.Settings.get_default().set_property('gtk-application-prefer-dark-theme', params['features'].get('prefers-color-scheme') == 'dark')

def get_cookies(params):
    manager = contexts[params['partition']['userContext']].web.get_cookie_manager()
    cookies = yield lambda done: manager.get_all_cookies(None, lambda _, result: done(manager.get_all_cookies_finish(result)))
    return dict(cookies=[dict(name=each.get_name(), value=dict(type='string', value=each.get_value()), domain=each.get_domain(), path=each.get_path(),
                              httpOnly=each.get_http_only(), secure=each.get_secure(), sameSite='lax') for each in cookies])

def delete_cookies(params):
    manager, name = contexts[params['partition']['userContext']].web.get_cookie_manager(), params.get('filter', {}).get('name')
    cookies = yield lambda done: manager.get_all_cookies(None, lambda _, result: done(manager.get_all_cookies_finish(result)))
    for each in cookies:
        if name in (None, each.get_name()): yield lambda done: manager.delete_cookie(each, None, lambda *_: done(None))

def remove_context(params):
    for page in [each for each in pages.values() if each.context.id == params['userContext']]: page.close()
    contexts.pop(params['userContext'])

def intercept(params):
    if 'beforeRequestSent' in params['phases']: raise Unsupported('requests')
    return dict(intercept='none')

def refuse(params):
    raise Unsupported('network conditions')

COMMANDS = {
    'session.new': lambda _: dict(sessionId='webkit', capabilities=dict(browserName='webkit', userAgent='',
        browserVersion='.'.join(str(part()) for part in (WebKit2.get_major_version, WebKit2.get_minor_version, WebKit2.get_micro_version)))),
    'browser.close': lambda _: GLib.idle_add(Gtk.main_quit) and None,
    'browser.createUserContext': lambda _: dict(userContext=Context(f'context-{next(numbers)}').id),
    'browser.removeUserContext': remove_context,
    'browser.setDownloadBehavior': set_context('downloads', lambda params: (params['downloadBehavior'] or {}).get('destinationFolder')),
    'browsingContext.create': lambda params: dict(context=Page(contexts[params.get('userContext', 'default')]).id),
    'browsingContext.close': lambda params: pages[params['context']].close(),
    'browsingContext.activate': lambda params: pages[params['context']].focus(),
    'browsingContext.navigate': navigate,
    'browsingContext.reload': lambda params: pages[params['context']].view.reload(),
    'browsingContext.traverseHistory': traverse,
    'browsingContext.setViewport': set_viewport,
    'browsingContext.captureScreenshot': screenshot,
    'script.evaluate': evaluate,
    'script.callFunction': call_function,
    'script.disown': lambda params: page_of(params['target']).call(f"() => {json.dumps(params['handles'])}.forEach((each) => answers.kept.delete(each))")(lambda _: None),
    'script.addPreloadScript': add_script,
    'input.performActions': perform_actions,
    'input.setFiles': set_files,
    'storage.getCookies': get_cookies,
    'storage.deleteCookies': delete_cookies,
    'network.addIntercept': intercept,
    'emulation.setLocaleOverride': set_context('languages', lambda params: [params['locale']]),
    'emulation.setTimezoneOverride': set_context('zone', lambda params: params['timezone']),
    'emulation.setMediaFeaturesOverride': set_media,
    'emulation.setNetworkConditions': refuse,
}


def go_on(id, work, value=None):
    try: wait = work.throw(value) if isinstance(value, Exception) else work.send(value)
    except StopIteration as end: send(type='success', id=id, result=end.value or {})
    except Exception as error: fail(id, error)
    else: wait(lambda value=None: go_on(id, work, value))

def fail(id, error):
    if not isinstance(error, (Unsupported, KeyError)): traceback.print_exc()
    send(type='error', id=id, error='unsupported operation' if isinstance(error, Unsupported) else 'unknown error',
         message=f'not in this browser: {error}' if isinstance(error, Unsupported) else repr(error))

def on_command(_, kind, data):
    command = json.loads(data.get_data())
    try: result = COMMANDS.get(command['method'], lambda _: {})(command['params'])
    except Exception as error: return fail(command['id'], error)
    if inspect.isgenerator(result): go_on(command['id'], result)
    else: send(type='success', id=command['id'], result=result or {})

def on_connection(server, message, path, connection, *_):
    global socket
    socket = connection
    socket.set_max_incoming_payload_size(0)
    socket.connect('message', on_command)
    socket.connect('closed', lambda _: Gtk.main_quit())


Context('default')
server = Soup.Server()
server.add_websocket_handler(None, None, None, on_connection)
server.listen_local(0, Soup.ServerListenOptions.IPV4_ONLY)
print(f'WebDriver BiDi listening on ws://127.0.0.1:{server.get_uris()[0].get_port()}', file=sys.stderr, flush=True)
try: Gtk.main()
finally: screen.terminate()
