/** The client shows the message for the id. */
export function failure(id: string, status: number): Response {
  return Response.json({ error: id }, { status });
}

export function redirect(location: string, headers: Record<string, string> = {}): Response {
  return new Response(null, { status: 303, headers: { ...headers, location } });
}
