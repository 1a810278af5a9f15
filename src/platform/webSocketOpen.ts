/** Opens a connection whose binary frames can be read at once, without a promise. */
export function webSocketOpen(url: string): WebSocket {
  const socket = new WebSocket(url);
  socket.binaryType = 'arraybuffer';
  return socket;
}
