const { withMainApplication } = require('expo/config-plugins')

const IMPORTS = `import android.content.res.Configuration
import android.os.SystemClock

import com.facebook.react.modules.network.OkHttpClientProvider
import java.net.SocketTimeoutException
import java.util.concurrent.TimeUnit
import okhttp3.ConnectionPool
`

const START = `// React Native sets no time limits, so a connection that broke without notice would stay in use for many minutes.
    // OkHttp checks a connection after this limit, but not when the app cancels the request after CALL_TIMEOUT_MS, so
    // this limit has to be shorter.
    OkHttpClientProvider.setOkHttpClientFactory {
      val connections = ConnectionPool()
      // Without a context, the builder adds no cache. A cache could return responses that were meant for another viewer.
      OkHttpClientProvider.createClientBuilder()
        .connectionPool(connections)
        .readTimeout(20, TimeUnit.SECONDS)
        .addInterceptor { chain ->
          val request = chain.request()
          // On a slow connection, a file is still being sent long after OkHttp has begun to wait for the response.
          val isUpload = (request.body?.contentLength() ?: 0) > 100_000
          try {
            (if (isUpload) chain.withReadTimeout(0, TimeUnit.SECONDS) else chain).proceed(request)
          } catch (timeout: SocketTimeoutException) {
            // OkHttp now sends a ping. If no response comes within a second, it replaces the connection.
            SystemClock.sleep(1500)
            // HTTP/1.1 uses several connections. The idle ones have probably broken, too.
            connections.evictAll()
            // The service may have carried out a write, so the app itself decides whether to repeat it.
            if (request.method == "GET") chain.proceed(request) else throw timeout
          }
        }
        .build()
    }
    loadReactNative(this)`

/** Replaces connections that broke without notice, for example when the phone left a Wi-Fi network. */
module.exports = config =>
  withMainApplication(config, result => {
    for (const [place, written] of [
      ['import android.content.res.Configuration\n', IMPORTS],
      ['loadReactNative(this)', START],
    ]) {
      const { contents } = result.modResults
      if (!contents.includes(place))
        throw new Error(`The native project's application lacks "${place.trim()}".`)
      result.modResults.contents = contents.replace(place, written)
    }
    return result
  })
