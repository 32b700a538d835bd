package com.vantel.cloud.wifigateway

import android.net.ConnectivityManager
import android.net.NetworkCapabilities
import com.getcapacitor.JSObject
import com.getcapacitor.Plugin
import com.getcapacitor.PluginCall
import com.getcapacitor.PluginMethod
import com.getcapacitor.annotation.CapacitorPlugin
import java.net.Inet4Address

/** Tells the address of the gateway of the phone's Wi-Fi network. */
@CapacitorPlugin(name = "WifiGateway")
class WifiGatewayPlugin : Plugin() {
    @PluginMethod
    fun getAddress(call: PluginCall) {
        val connectivity = context.getSystemService(ConnectivityManager::class.java)
        // All networks: one without internet isn't the phone's active network.
        @Suppress("DEPRECATION")
        val gateway = connectivity.allNetworks
            .filter { connectivity.getNetworkCapabilities(it)?.hasTransport(NetworkCapabilities.TRANSPORT_WIFI) == true }
            .flatMap { connectivity.getLinkProperties(it)?.routes.orEmpty() }
            .mapNotNull { it.gateway }
            .firstOrNull { it is Inet4Address && !it.isAnyLocalAddress }
        if (gateway != null) {
            call.resolve(JSObject().put("address", gateway.hostAddress))
        } else {
            call.reject("The phone is on no Wi-Fi network with a gateway")
        }
    }
}
